namespace Game;

/// <summary>Reads the totals of the old object system, for the scripts.</summary>
public sealed class XMLReadThingsSystem
{
    public static DataThingsSystem GetData(string path) =>
        new() { TotalObjectDefine = ClassicDocument.Load(path)?.Element("TotalObjectDefine")?.Value };
}
