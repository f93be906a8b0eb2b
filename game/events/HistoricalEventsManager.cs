namespace Game;

/// <summary>The historical events of the running scenario.</summary>
public sealed partial class HistoricalEventsManager : Singleton<HistoricalEventsManager>
{
    /// <summary>Lists the pictures that events may show.</summary>
    public void LoadConfig()
    {
    }
}
