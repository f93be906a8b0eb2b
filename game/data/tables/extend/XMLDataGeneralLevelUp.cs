using Engine;

namespace Game;

/// <summary>The growth of a certain general with each level, in tenths.</summary>
public sealed class XMLDataGeneralLevelUp
{
    public string Name = "";
    public int HP, MP, Strength, Intellect;

    public static OrderedMap<string, XMLDataGeneralLevelUp> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataGeneralLevelUp>(xmlFile, record => record.Name);
}
