using Engine;

namespace Game;

/// <summary>Stratagems that the bearer of an item may set off by chance.</summary>
public sealed class XMLDataObjectHiddenAttributes
{
    public string Name = "";
    public string[]? WiseName, Wise;

    /// <summary>In percent, one for each stratagem.</summary>
    public int[]? Chance;

    public static OrderedMap<string, XMLDataObjectHiddenAttributes> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataObjectHiddenAttributes>(xmlFile, record => record.Name);
}
