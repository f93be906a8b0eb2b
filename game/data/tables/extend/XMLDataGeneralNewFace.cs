using Engine;

namespace Game;

/// <summary>A portrait that the record editor offers.</summary>
public sealed class XMLDataGeneralNewFace
{
    public string Face = "";

    public static OrderedMap<string, XMLDataGeneralNewFace> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataGeneralNewFace>(xmlFile, record => record.Face);
}
