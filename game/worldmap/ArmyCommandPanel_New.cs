using System.Numerics;
using Engine;

namespace Game;

/// <summary>The orders that the player can give an army of his.</summary>
public sealed partial class ArmyCommandPanel_New : Component
{
    public static void Show(ArmyInfo armyInfo, Vector3 point) => WorldMapControl.Instance.IsPause = false;
}
