using Engine;

namespace Game;

/// <summary>The figure of a named horse; kept for the scripts.</summary>
public sealed class XMLDataHorseSpine
{
    public string Name = "", Path = "";

    public static OrderedMap<string, XMLDataHorseSpine> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataHorseSpine>(xmlFile, record => record.Name);
}
