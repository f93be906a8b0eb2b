using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>A general marches to a city.</summary>
public sealed class HEGeneralMovePanel : HEPanel
{
    public SceneObject m_buttonName = null!, m_buttonCityName = null!;
    public Text m_textName = null!, m_textCityName = null!;

    private GeneralMoveData Data => m_data.GeneralMoveData!;

    protected override Field[] Fields =>
    [
        new(m_buttonName, m_textName, Data.Name, EventChoices.Heroes),
        new(m_buttonCityName, m_textCityName, Data.CityName, EventChoices.Cities),
    ];

    protected override string? Fault => IsSet(Data.Name, Data.CityName) ? null : Missing;
}
