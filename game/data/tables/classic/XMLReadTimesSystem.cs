namespace Game;

/// <summary>Reads the header of a scenario.</summary>
public sealed class XMLReadTimesSystem
{
    /// <summary>A scenario without a header has an empty one.</summary>
    public static DataTimesSystem GetData(string path)
    {
        var text = XmlRecords.LoadText(path);
        var root = string.IsNullOrEmpty(text) ? null : ClassicDocument.Parse(path, text);
        return new DataTimesSystem
        {
            TIME = root?.Element("TIME")?.Value,
            YEAR = root?.Element("YEAR")?.Value,
            TotalKing = root?.Element("TotalKing")?.Value,
            TotalGeneral = root?.Element("TotalGeneral")?.Value,
            TotalCity = root?.Element("TotalCity")?.Value,
            SCENE = root?.Element("SCENE")?.Value,
            Description = root?.Element("Description")?.Value,
        };
    }
}
