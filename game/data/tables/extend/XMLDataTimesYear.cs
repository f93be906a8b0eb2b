using Engine;

namespace Game;

/// <summary>A period in which generals appear. Its place in the table is the index into their lists of cities.</summary>
public sealed class XMLDataTimesYear
{
    public int ID;
    public int From, To;

    public static OrderedMap<int, XMLDataTimesYear> LoadConfig(string xmlFile) =>
        ExtendTable.Load<int, XMLDataTimesYear>(xmlFile, record => record.ID);
}
