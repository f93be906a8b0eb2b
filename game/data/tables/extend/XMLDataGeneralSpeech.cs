using Engine;

namespace Game;

/// <summary>A general's own cry when he charges.</summary>
public sealed class XMLDataGeneralSpeech
{
    public string Name = "";
    public string Speech = "";

    public static OrderedMap<string, XMLDataGeneralSpeech> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataGeneralSpeech>(xmlFile, record => record.Name);
}
