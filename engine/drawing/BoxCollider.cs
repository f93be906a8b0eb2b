using System.Numerics;

namespace Engine;

/// <summary>
/// A rectangle in the scene that can be hit by the pointer, in the object's own units and through its whole transform.
/// Unless told otherwise it has the bounds of the object's sprite.
/// </summary>
public sealed class BoxCollider : Component
{
    private static readonly List<BoxCollider> _all = [];
    private static int _last;

    private readonly int _number = ++_last;

    /// <summary>The middle, seen from the object's place.</summary>
    public Vector2 Offset { get; set; }

    public Vector2 Size { get; set; }

    /// <summary>Whether a point of the world, seen along the z axis, lies in it.</summary>
    public bool Contains(Vector2 point)
    {
        if (!IsRunning)
            return false;
        var world = Object.World;
        var flat = new Matrix3x2(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42);
        if (!Matrix3x2.Invert(flat, out var inverse))
            return false;
        var away = Vector2.Abs(Vector2.Transform(point, inverse) - Offset);
        return away.X <= MathF.Abs(Size.X) / 2 && away.Y <= MathF.Abs(Size.Y) / 2;
    }

    /// <summary>The frontmost box at a point of the world: the smallest z, then the latest created.</summary>
    public static BoxCollider? At(Vector2 point)
    {
        BoxCollider? front = null;
        foreach (var box in _all)
        {
            if (!box.Contains(point))
                continue;
            if (front is null || box.Z < front.Z || box.Z == front.Z && box._number > front._number)
                front = box;
        }
        return front;
    }

    private float Z => Object.Position.Z;

    protected override void OnCreated()
    {
        _all.Add(this);
        if (Size == Vector2.Zero && GetComponent<SpriteRenderer>()?.Sprite is { } sprite)
            (Offset, Size) = (sprite.Bounds.Center, sprite.Size);
    }

    protected override void OnDestroyed() => _all.Remove(this);
}
