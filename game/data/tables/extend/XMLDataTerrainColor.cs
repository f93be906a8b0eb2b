using Engine;

namespace Game;

/// <summary>The terrain colours by name; kept for the scripts.</summary>
public sealed class XMLDataTerrainColor
{
    public string Name = "";
    public int Sequence;
    public string Color = "";

    public static OrderedMap<string, XMLDataTerrainColor> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataTerrainColor>(xmlFile, record => record.Name);
}
