using System.Numerics;

namespace Game;

/// <summary>Lets missiles fly.</summary>
public sealed class RangedWeaponCreator : Singleton<RangedWeaponCreator>
{
    public void SetRangedWeapon(WarControl.Side side, WarControl.Side direction, string force, DataThingsThrownWeapon data, Vector3 pos) { }
}
