using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>The troops of a city take heart.</summary>
public sealed class HECityCityMoralePanel : HEPanel
{
    public SceneObject m_buttonName = null!;
    public Text m_textName = null!;

    private CityMoraleData Data => m_data.CityMoraleData!;

    protected override Field[] Fields => [new(m_buttonName, m_textName, Data.Name, EventChoices.Cities)];

    protected override string? Fault => IsSet(Data.Name) ? null : BothMissing;
}
