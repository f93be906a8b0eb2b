using Engine;

namespace Game;

/// <summary>Stratagems that a general may set off by chance.</summary>
public sealed class XMLDataGeneralHiddenAttributes
{
    public string Name = "";
    public string[]? WiseName, Wise;

    /// <summary>In percent, one for each stratagem.</summary>
    public int[]? Chance;

    public static OrderedMap<string, XMLDataGeneralHiddenAttributes> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataGeneralHiddenAttributes>(xmlFile, record => record.Name);
}
