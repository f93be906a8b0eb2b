using Engine;

namespace Game;

/// <summary>The description of a stratagem.</summary>
public sealed class XMLDataWiseDescription
{
    public string Sequence = "", Description = "";

    public static OrderedMap<string, XMLDataWiseDescription> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataWiseDescription>(xmlFile, record => record.Sequence);
}
