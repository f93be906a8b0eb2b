using Engine;

namespace Game;

/// <summary>A general whom the editors don't offer, except in conditions and speeches of events.</summary>
public sealed class XMLDataNoSelectGeneral
{
    public string Name = "";

    public static OrderedMap<string, XMLDataNoSelectGeneral> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataNoSelectGeneral>(xmlFile, record => record.Name);
}
