namespace Game;

/// <summary>Reads the scenario list.</summary>
public sealed class XMLReadValdorSystem
{
    /// <summary>The entries "Times01", "Times02" and so on, up to the first gap.</summary>
    public static DataValdorSystem GetData(string path)
    {
        var system = new DataValdorSystem();
        var root = ClassicDocument.Load(path);
        for (var i = 1; i <= 99; i++)
        {
            if (root?.Element("Times" + i.ToString("00")) is not { } entry)
                break;
            system.Times.Add(entry.Value);
        }
        return system;
    }
}
