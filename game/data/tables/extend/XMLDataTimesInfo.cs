using Engine;

namespace Game;

/// <summary>How the scenario menu shows a scenario.</summary>
public sealed class XMLDataTimesInfo
{
    public int Index;

    /// <summary>A text number.</summary>
    public int Name;

    public string Scene = "";

    /// <summary>A text number.</summary>
    public int Description;

    public static OrderedMap<int, XMLDataTimesInfo> LoadConfig(string xmlFile) =>
        ExtendTable.Load<int, XMLDataTimesInfo>(xmlFile, record => record.Index);
}
