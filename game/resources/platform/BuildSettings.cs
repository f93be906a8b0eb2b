using Engine;

namespace Game;

/// <summary>Keys and addresses that belong to a build, out of the built-in text "BuildSettings": one "name = value" a line.</summary>
public static class BuildSettings
{
    private static Dictionary<string, string>? _values;

    /// <summary>The value, or an empty text where the build has none.</summary>
    public static string Get(string name) => (_values ??= Read()).GetValueOrDefault(name, "");

    /// <summary>Sets a value for this run, such as the address of a test's own server.</summary>
    public static void Set(string name, string value) => (_values ??= Read())[name] = value;

    /// <summary>Reads the text anew at the next use.</summary>
    public static void Forget() => _values = null;

    private static Dictionary<string, string> Read()
    {
        var values = new Dictionary<string, string>();
        foreach (var line in (Assets.Load<string>("BuildSettings") ?? "").Split('\n'))
        {
            var cut = line.IndexOf('=');
            if (cut > 0 && !line.StartsWith('#'))
                values[line[..cut].Trim()] = line[(cut + 1)..].Trim();
        }
        return values;
    }
}
