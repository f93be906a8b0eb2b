using Engine;

namespace Game;

/// <summary>An animated portrait.</summary>
public sealed class XMLDataGeneralFaceAnim
{
    public string Name = "";

    /// <summary>The folder of its frames.</summary>
    public string Directory = "";

    /// <summary>Empty: the still portrait is shown.</summary>
    public string Wait = "";

    public static OrderedMap<string, XMLDataGeneralFaceAnim> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataGeneralFaceAnim>(xmlFile, record => record.Name);
}
