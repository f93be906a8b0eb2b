using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>A city appears on the map or vanishes.</summary>
public sealed class HECityShowPanel : HEPanel
{
    public SceneObject m_buttonName = null!, m_buttonIsShow = null!;
    public Text m_textName = null!, m_textIsShow = null!;

    private CityShowData Data => m_data.CityShowData!;

    protected override Field[] Fields =>
    [
        new(m_buttonName, m_textName, Data.Name, EventChoices.Cities),
        new(m_buttonIsShow, m_textIsShow, Data.IsShow),
    ];

    protected override string? Fault => IsSet(Data.Name) && Data.IsShow.Type != DataBoolType.None ? null : BothMissing;
}
