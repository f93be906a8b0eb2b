using Engine;

namespace Game;

/// <summary>A couplet of the marriage quiz.</summary>
public sealed class XMLDataLovePoem
{
    public int ID;

    /// <summary>The line that is asked, and its answer.</summary>
    public string Up = "", Down = "";

    /// <summary>The poem that it comes from.</summary>
    public string From = "";

    public static OrderedMap<int, XMLDataLovePoem> LoadConfig(string xmlFile) =>
        ExtendTable.Load<int, XMLDataLovePoem>(xmlFile, record => record.ID);
}
