using Engine;

namespace Game;

/// <summary>A piece of music that the player can choose.</summary>
public sealed class XMLDataMusicInfo
{
    public int ID;
    public string Description = "";

    public static OrderedMap<int, XMLDataMusicInfo> LoadConfig(string xmlFile) =>
        ExtendTable.Load<int, XMLDataMusicInfo>(xmlFile, record => record.ID);
}
