using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>A general rises as a new king.</summary>
public sealed class HEKingStatusPanel : HEPanel
{
    public SceneObject m_buttonName = null!, m_buttonCityName = null!, m_buttonFlag = null!;
    public Text m_textName = null!, m_textCityName = null!, m_textFlag = null!;

    private KingStatusData Data => m_data.KingStatusData!;

    protected override Field[] Fields =>
    [
        new(m_buttonName, m_textName, Data.Name, EventChoices.Heroes),
        new(m_buttonCityName, m_textCityName, Data.CityName, EventChoices.Cities),
        new(m_buttonFlag, m_textFlag, Data.Flag, EventChoices.Flags),
    ];

    protected override string? Fault => IsSet(Data.Name, Data.CityName, Data.Flag) ? null : Missing;
}
