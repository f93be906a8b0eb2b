using System.Numerics;
using Engine;

namespace Game;

/// <summary>The list of generals.</summary>
public sealed partial class GeneralPanel_New : Component
{
    public static void Show(List<string> listGenerals, bool isOwner) { }
}
