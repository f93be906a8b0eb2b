using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>A disaster strikes a city.</summary>
public sealed class HECityNaturePanel : HEPanel
{
    public SceneObject m_buttonName = null!;
    public Text m_textName = null!;

    private CityNatureData Data => m_data.CityNatureData!;

    protected override Field[] Fields => [new(m_buttonName, m_textName, Data.Name, EventChoices.Cities)];

    protected override string? Fault => IsSet(Data.Name) ? null : BothMissing;
}
