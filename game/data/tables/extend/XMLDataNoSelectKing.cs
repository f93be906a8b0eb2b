using Engine;

namespace Game;

/// <summary>A king whom the record editor doesn't offer as the player's.</summary>
public sealed class XMLDataNoSelectKing
{
    public string Name = "";

    public static OrderedMap<string, XMLDataNoSelectKing> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataNoSelectKing>(xmlFile, record => record.Name);
}
