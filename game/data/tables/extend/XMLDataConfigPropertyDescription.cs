using Engine;

namespace Game;

/// <summary>How the mod tool edits one field of one table.</summary>
public sealed class XMLDataConfigPropertyDescription
{
    public int ID;

    /// <summary>The table and its field.</summary>
    public string Config = "", Property = "";

    public string Name = "";

    /// <summary>The kind of editor; 1000: the field is fixed.</summary>
    public int Select;

    public string Param1 = "", Param2 = "";
    public string Description = "";

    public static OrderedMap<int, XMLDataConfigPropertyDescription> LoadConfig(string xmlFile) =>
        ExtendTable.Load<int, XMLDataConfigPropertyDescription>(xmlFile, record => record.ID);
}
