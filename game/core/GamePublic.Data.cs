using Engine;

namespace Game;

// The kings, cities and generals of the running game.
public sealed partial class GamePublic
{
    public DataManager DataManager { get; } = new();

    /// <summary>Courtships and marriages by the general.</summary>
    public OrderedMap<string, RelationshipInfo> ListRelation = new();
}
