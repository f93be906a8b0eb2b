using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>Another event, which must have happened.</summary>
public sealed class HEHappenEventConditionPanel : HEPanel
{
    public SceneObject m_buttonName = null!;
    public Text m_textName = null!;

    private HappenEventData Data => m_data.HappenEventData!;

    protected override Field[] Fields => [new(m_buttonName, m_textName, Data.Name, EventChoices.Events)];

    protected override string? Fault => IsSet(Data.Name) ? null : Missing;
}
