using Engine;

namespace Game;

// What only scripts and templates call, ours or those of data sets.
public static partial class AnalyticsHelper
{
    public static void Event(string eventId) => Write(eventId);

    public static void Event(string eventId, string label) => Write(eventId + " " + label);

    public static void Event(string eventId, OrderedMap<string, string> attributes) =>
        Write(eventId + " " + string.Join(", ", attributes.Select(a => a.Key + "=" + a.Value)));

    public static void StartLevel(string level) => Write("start level " + level);

    public static void FinishLevel(string level) => Write("finish level " + level);

    public static void Bonus(double coin, int source) => Write($"bonus {coin} from {source}");

    public static void Pay(double cash, int source, double coin) => Write($"pay {cash} for {coin} by {source}");
}
