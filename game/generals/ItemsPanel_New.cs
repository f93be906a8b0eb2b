using System.Numerics;
using Engine;

namespace Game;

/// <summary>The equipment of the generals.</summary>
public sealed partial class ItemsPanel_New : Component
{
    public static void Show(string generalName, Component? caller) { }
}
