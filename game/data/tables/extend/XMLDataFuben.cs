using Engine;

namespace Game;

/// <summary>A dungeon, entered by attacking its city.</summary>
public sealed class XMLDataFuben
{
    public string City = "";

    /// <summary>The scenario that is played in it.</summary>
    public int Index;

    /// <summary>The item that the leader must carry; one is used up.</summary>
    public string Thing = "";

    /// <summary>The city where the party starts.</summary>
    public string ToCity = "";

    /// <summary>The strength that each general gains by winning.</summary>
    public int Strength;

    /// <summary>Items, split by commas.</summary>
    public string Award = "";

    public static OrderedMap<string, XMLDataFuben> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataFuben>(xmlFile, record => record.City);
}
