using System.Xml;
using System.Xml.Linq;

namespace Game;

/// <summary>Opens the document of a classic table.</summary>
internal static class ClassicDocument
{
    /// <summary>The root element, or null with an error in the log.</summary>
    public static XElement? Load(string path)
    {
        if (XmlRecords.LoadText(path) is { } text)
            return Parse(path, text);
        Complain(path, "there is no such table");
        return null;
    }

    public static XElement? Parse(string path, string text)
    {
        try
        {
            return XmlRecords.Parse(text);
        }
        catch (XmlException e)
        {
            Complain(path, e.Message);
            TableFaults.Note(path, e);
            return null;
        }
    }

    private static void Complain(string path, string message) =>
        Debugging.LogError("Function:GetData,File:" + path + ",message:" + message);
}
