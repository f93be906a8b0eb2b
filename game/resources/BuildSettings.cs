using Engine;

namespace Game;

/// <summary>
/// Keys and addresses that belong to a build, out of the built-in text "BuildSettings": one "name = value" a line. The
/// player's settings may hold another value under the same name.
/// </summary>
public static class BuildSettings
{
    /// <summary>The value, or an empty text where there is none.</summary>
    public static string Get(string name) => Settings.Has(name) ? Settings.GetString(name) : BuiltIn(name);

    /// <summary>The value of a name in a text of such lines.</summary>
    public static string Find(string text, string name)
    {
        foreach (var line in text.Split('\n'))
        {
            var cut = line.IndexOf('=');
            if (cut > 0 && line.AsSpan(0, cut).Trim().SequenceEqual(name))
                return line[(cut + 1)..].Trim();
        }
        return "";
    }

    private static string BuiltIn(string name) =>
        Assets.Exists<string>("BuildSettings") && Assets.Load<string>("BuildSettings") is { } text ? Find(text, name) : "";
}
