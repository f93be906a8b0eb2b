using Engine;

namespace Game;

/// <summary>
/// Counts of what happens in the game, for a build that has an analytics key. They stay in this machine's log: the game sends
/// nothing.
/// </summary>
public static class AnalyticsHelper
{
    private static bool _isOn;

    public static void Init(string appId, string channel)
    {
        _isOn = appId.Length > 0;
        Write("start " + channel);
    }

    public static void Event(string eventId) => Write(eventId);

    public static void Event(string eventId, string label) => Write(eventId + " " + label);

    public static void Event(string eventId, OrderedMap<string, string> attributes) =>
        Write(eventId + " " + string.Join(", ", attributes.Select(a => a.Key + "=" + a.Value)));

    public static void StartLevel(string level) => Write("start level " + level);

    public static void FinishLevel(string level) => Write("finish level " + level);

    public static void Bonus(double coin, int source) => Write($"bonus {coin} from {source}");

    public static void Pay(double cash, int source, double coin) => Write($"pay {cash} for {coin} by {source}");

    private static void Write(string line)
    {
        if (_isOn)
            Log.Info("Analytics: " + line);
    }
}
