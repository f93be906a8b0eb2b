using Engine;

namespace Game;

/// <summary>A numbered picture whose text depends on the language.</summary>
public sealed class XMLDataLanguageUITexture
{
    public int ID;
    public string CN = "", EN = "";

    public static OrderedMap<int, XMLDataLanguageUITexture> LoadConfig(string xmlFile) =>
        ExtendTable.Load<int, XMLDataLanguageUITexture>(xmlFile, record => record.ID);
}
