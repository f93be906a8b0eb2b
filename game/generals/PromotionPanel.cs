using System.Numerics;
using Engine;

namespace Game;

/// <summary>Titles for the generals.</summary>
public sealed partial class PromotionPanel : Component
{
    public static void Show() { }
}
