using Engine;

namespace Game;

/// <summary>Data sets are known by the names of their folders below "MOD".</summary>
public static class DataSet
{
    private static string _name = "";

    /// <summary>The one that is open; "" for none. Saves lie in its folder, so no name may lead out of "MOD".</summary>
    public static string Name
    {
        get => _name;
        set => _name = value.Length == 0 || SafeFile.Inside(UserFolder.Dir + "MOD", value) is not null
            ? value
            : throw new ArgumentException($"No data set can be called \"{value}\".");
    }

    /// <summary>The one that the program brings along.</summary>
    public static string Standard { get; set; } = "";
}
