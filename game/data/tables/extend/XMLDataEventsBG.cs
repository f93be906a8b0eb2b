using Engine;

namespace Game;

/// <summary>A background picture for historical events.</summary>
public sealed class XMLDataEventsBG
{
    public string Path = "";

    public static OrderedMap<string, XMLDataEventsBG> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataEventsBG>(xmlFile, record => record.Path);
}
