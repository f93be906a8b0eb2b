using Engine;

namespace Game;

/// <summary>A magic that a general and his aide unlock when they know all its parts.</summary>
public sealed class XMLDataMagicGroup
{
    public string Sequence = "", Name = "";
    public string[]? Group;

    public static OrderedMap<string, XMLDataMagicGroup> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataMagicGroup>(xmlFile, record => record.Sequence);
}
