using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lets missiles fly.</summary>
public sealed class RangedWeaponCreator : Singleton<RangedWeaponCreator>
{
    public void SetRangedWeapon(WarControl.Side side, WarControl.Side direction, string force, DataThingsThrownWeapon data, Vector3 pos)
    {
        var missile = new SceneObject(force + "_Arrow");
        Utility.SetObjectChild(WarControl.Instance.m_warScene?.m_manRoot, missile);
        Utility.AddAnimationObject(missile, data.Directory, data.Wait, true).Object.Name = "Arrow";
        missile.AddComponent<RangedWeapon>().Init(side, direction, force, data, pos);
    }
}
