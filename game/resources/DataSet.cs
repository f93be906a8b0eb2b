namespace Game;

/// <summary>Data sets are known by the names of their folders below "MOD".</summary>
public static class DataSet
{
    /// <summary>The one that is open; "" for none.</summary>
    public static string Name { get; set; } = "";

    /// <summary>The one that the program brings along.</summary>
    public static string Standard { get; set; } = "";
}
