using System.Numerics;
using Engine;

namespace Game;

/// <summary>An archer's missile, which flies along the field until it meets an enemy.</summary>
public sealed class RangedWeapon : Component
{
    public WarControl.Side side, dir;
    public string force = "";
    public DataThingsThrownWeapon? data;
    public SpriteRenderer? sprite;
    public AnimationComponent? anim;
    public float orgPosX;
    public float speed = 500;
    public Vector3 offset = new(-10, 20, 0);

    public void Init(WarControl.Side side, WarControl.Side direction, string force, DataThingsThrownWeapon data, Vector3 pos) { }
}
