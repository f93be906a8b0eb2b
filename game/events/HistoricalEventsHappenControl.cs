using Engine;

namespace Game;

/// <summary>Tells of the events that have happened.</summary>
public sealed partial class HistoricalEventsHappenControl : Component
{
    public static void Show(List<HistoricalEventsDefine.Data> listEvent) { }
}
