using Engine;

namespace Game;

/// <summary>The gift to another king.</summary>
public sealed partial class GiftUIPanel : Component
{
    public static void SetTarget(string kingName) { }
}
