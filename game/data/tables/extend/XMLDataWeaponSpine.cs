using Engine;

namespace Game;

/// <summary>The figure of a named weapon; kept for the scripts.</summary>
public sealed class XMLDataWeaponSpine
{
    public string Name = "", Path = "", Skin = "";

    public static OrderedMap<string, XMLDataWeaponSpine> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataWeaponSpine>(xmlFile, record => record.Name);
}
