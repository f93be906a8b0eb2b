using Engine;

namespace Game;

/// <summary>Replaces the picture of the world map.</summary>
public sealed partial class ModWorldMapPanel : Component
{
    public static void Show() { }
}
