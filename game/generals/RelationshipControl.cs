using Engine;

namespace Game;

/// <summary>Courting and marriage of the player's king.</summary>
public sealed partial class RelationshipControl : Component
{
    public static void OnTestPass() { }

    public static void OnTestFail() { }
}
