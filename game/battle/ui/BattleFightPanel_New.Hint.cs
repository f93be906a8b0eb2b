using Engine;

namespace Game;

// One line for whoever is new to the battlefield.
public sealed partial class BattleFightPanel_New
{
    private const string HintsShown = "FightHints";
    private const int MostHints = 3;
    private const float HintSeconds = 10;

    private SceneObject? m_hint;

    private void ShowHint()
    {
        var shown = Settings.GetInt(HintsShown);
        if (m_hint is null || shown >= MostHints)
            return;
        Settings.SetInt(HintsShown, shown + 1);
        m_hint.SetActive(true);
        War.After(HintSeconds, () =>
        {
            if (m_hint.Exists())
                m_hint.SetActive(false);
        });
    }
}
