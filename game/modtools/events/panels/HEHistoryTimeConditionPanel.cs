using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>The year, the month, or both.</summary>
public sealed class HEHistoryTimeConditionPanel : HEPanel
{
    public SceneObject m_buttonYearNum = null!, m_buttonMonthNum = null!;
    public Text m_textYearNum = null!, m_textMonthNum = null!;

    private HistoryTimeData Data => m_data.HistoryTimeData!;

    protected override string? Fault => Data.YearNum.Type == DataNumType.None && Data.MonthNum.Type == DataNumType.None ? BothMissing : null;
}
