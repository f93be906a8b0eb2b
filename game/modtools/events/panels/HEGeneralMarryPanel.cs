using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>Two generals marry.</summary>
public sealed class HEGeneralMarryPanel : HEPanel
{
    public SceneObject m_buttonName1 = null!, m_buttonName2 = null!;
    public Text m_textName1 = null!, m_textName2 = null!;

    private GeneralMarryData Data => m_data.GeneralMarryData!;

    protected override Field[] Fields =>
    [
        new(m_buttonName1, m_textName1, Data.Name1, EventChoices.Heroes),
        new(m_buttonName2, m_textName2, Data.Name2, EventChoices.Heroes),
    ];

    protected override string? Fault => IsSet(Data.Name1, Data.Name2) ? null : BothMissing;
}
