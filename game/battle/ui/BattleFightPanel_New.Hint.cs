using Engine;

namespace Game;

// A line for whoever is new to the battlefield, each once, when it helps.
public sealed partial class BattleFightPanel_New
{
    internal enum Hint { Orders, Magic, Retreat, Look, SingleBlow }

    private const string HintsShown = "BattleHints";
    private const float HintSeconds = 10;

    private static readonly string[] _hints =
    [
        "全军突击，士卒便上前厮杀\n单骑突进，主将亲往邀战",
        "剑气已满，点下方战技便可施展\n未满时先点，一满即出手",
        "势危不必死战，可令撤退\n留得此将，来日再战",
        "拖动战场，可四处察看\n点头像或小图，镜头便随之而去",
        "武智悬殊，偶有一击毙命\n不喜此道，设置中可关",
    ];

    private SceneObject? m_hint;
    private int _hintNumber;

    /// <summary>False when it has been shown before.</summary>
    internal bool ShowHint(Hint hint)
    {
        var shown = Settings.GetInt(HintsShown);
        if (m_hint is null || (shown & 1 << (int)hint) != 0)
            return false;
        Settings.SetInt(HintsShown, shown | 1 << (int)hint);
        m_hint.GetComponentInChildren<Text>()?.Content = _hints[(int)hint];
        m_hint.SetActive(true);
        var number = ++_hintNumber;
        War.After(HintSeconds, () =>
        {
            if (m_hint.Exists() && number == _hintNumber)
                m_hint.SetActive(false);
        });
        return true;
    }
}
