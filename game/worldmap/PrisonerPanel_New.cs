using System.Numerics;
using Engine;

namespace Game;

/// <summary>The player's captives and their fate.</summary>
public sealed partial class PrisonerPanel_New : Component
{
    public static void Show(List<string> listGenerals) { }
}
