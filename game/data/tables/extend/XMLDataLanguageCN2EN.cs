using Engine;

namespace Game;

/// <summary>The translation of a fixed text.</summary>
public sealed class XMLDataLanguageCN2EN
{
    public string CN = "", EN = "";

    public static OrderedMap<string, XMLDataLanguageCN2EN> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataLanguageCN2EN>(xmlFile, record => record.CN);
}
