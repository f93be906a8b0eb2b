using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>A chance.</summary>
public sealed class HERandomConditionPanel : HEPanel
{
    public SceneObject m_buttonRandomNum = null!;
    public Text m_textRandomNum = null!;

    private RandomData Data => m_data.RandomData!;

    protected override Field[] Fields => [new(m_buttonRandomNum, m_textRandomNum, Data.RandomNum, EventChoices.Percentages)];

    protected override string? Fault => IsSet(Data.RandomNum) ? null : Missing;
}
