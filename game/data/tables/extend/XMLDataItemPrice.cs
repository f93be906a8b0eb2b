using Engine;

namespace Game;

/// <summary>The fixed price of an item.</summary>
public sealed class XMLDataItemPrice
{
    public string Name = "";
    public int Price;

    public static OrderedMap<string, XMLDataItemPrice> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataItemPrice>(xmlFile, record => record.Name);
}
