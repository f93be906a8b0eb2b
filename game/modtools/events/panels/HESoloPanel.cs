using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>A duel, and the events that follow a victory and a defeat.</summary>
public sealed class HESoloPanel : HEPanel
{
    public SceneObject m_buttonName1 = null!, m_buttonName2 = null!, m_buttonSuccess = null!, m_buttonFail = null!;
    public Text m_textName1 = null!, m_textName2 = null!, m_textSuccess = null!, m_textFail = null!;

    private SoloData Data => m_data.SoloData!;

    protected override string? Fault => IsSet(Data.Name1, Data.Name2) ? null : BothMissing;
}
