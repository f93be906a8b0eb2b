using System.Numerics;
using Engine;

namespace Game;

/// <summary>The whole land on one sheet.</summary>
public sealed partial class MapPanel_New : Component
{
    public static void Show() => WorldMapControl.Instance.IsPause = false;
}
