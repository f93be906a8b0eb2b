using Engine;

namespace Game;

/// <summary>The award for beating a general of a god.</summary>
public sealed class XMLDataAwardConfig
{
    public string Name = "";

    /// <summary>Items, split by commas.</summary>
    public string Award = "";

    public static OrderedMap<string, XMLDataAwardConfig> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataAwardConfig>(xmlFile, record => record.Name);
}
