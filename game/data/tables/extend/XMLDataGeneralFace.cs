using Engine;

namespace Game;

/// <summary>Portraits of a general by year.</summary>
public sealed class XMLDataGeneralFace
{
    public string Name = "";

    /// <summary>The first year of each portrait.</summary>
    public int[]? Year;

    public string[]? Face;

    public static OrderedMap<string, XMLDataGeneralFace> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataGeneralFace>(xmlFile, record => record.Name);
}
