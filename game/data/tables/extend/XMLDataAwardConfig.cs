using Engine;

namespace Game;

/// <summary>What beating a god's general brings.</summary>
public sealed class XMLDataAwardConfig
{
    public string Name = "";

    /// <summary>Items, split by commas.</summary>
    public string Award = "";

    public static OrderedMap<string, XMLDataAwardConfig> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataAwardConfig>(xmlFile, record => record.Name);
}
