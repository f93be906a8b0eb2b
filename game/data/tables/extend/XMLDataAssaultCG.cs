using Engine;

namespace Game;

/// <summary>The picture shown when a general leads a charge.</summary>
public sealed class XMLDataAssaultCG
{
    public string Name = "";

    /// <summary>1: it fills the screen.</summary>
    public int FullScreen;

    /// <summary>1 left, 2 right, 0 as the charge has it.</summary>
    public int Position;

    /// <summary>1: with its frame.</summary>
    public int Frame;

    public string Shape = "";

    public static OrderedMap<string, XMLDataAssaultCG> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataAssaultCG>(xmlFile, record => record.Name);
}
