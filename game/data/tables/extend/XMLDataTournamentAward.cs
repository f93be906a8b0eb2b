using Engine;

namespace Game;

/// <summary>An item that the tournament may award.</summary>
public sealed class XMLDataTournamentAward
{
    public string Name = "";

    public static OrderedMap<string, XMLDataTournamentAward> LoadConfig(string xmlFile) =>
        ExtendTable.Load<string, XMLDataTournamentAward>(xmlFile, record => record.Name);
}
