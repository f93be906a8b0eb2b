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

    private static string BuiltIn(string name)
    {
        foreach (var line in Assets.Exists<string>("BuildSettings") ? Assets.Load<string>("BuildSettings")!.Split('\n') : [])
        {
            var cut = line.IndexOf('=');
            if (cut > 0 && line.AsSpan(0, cut).Trim().SequenceEqual(name))
                return line[(cut + 1)..].Trim();
        }
        return "";
    }
}
