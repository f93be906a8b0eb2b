using Engine;

namespace Game;

/// <summary>A piece of the game's music, which the player can replace by his own.</summary>
public sealed class XMLDataMusicInfo
{
    public int ID;
    public string Description = "";

    public static OrderedMap<int, XMLDataMusicInfo> LoadConfig(string xmlFile) =>
        ExtendTable.Load<int, XMLDataMusicInfo>(xmlFile, record => record.ID);
}
