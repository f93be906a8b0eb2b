using Engine;

namespace Game;

/// <summary>
/// Counts of what happens in the game, for a build that has an analytics key. They stay in this machine's log: the game sends
/// nothing.
/// </summary>
public static partial class AnalyticsHelper
{
    private static bool _isOn;

    public static void Init(string appId, string channel)
    {
        _isOn = appId.Length > 0;
        Write("start " + channel);
    }

    private static void Write(string line)
    {
        if (_isOn)
            Log.Info("Analytics: " + line);
    }
}
