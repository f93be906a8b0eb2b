using System.Numerics;
using Engine;

namespace Game;

/// <summary>What is known of an army.</summary>
public sealed partial class ArmyInfoPanel_New : Component
{
    public static void Show(ArmyInfo armyInfo, bool isOwner) => WorldMapControl.Instance.IsPause = false;
}
