using System.Numerics;

namespace Engine;

/// <summary>A rectangle by its bottom left corner and size.</summary>
public record struct Rect(float x, float y, float width, float height)
{
    public readonly float Right => x + width;

    public readonly float Top => y + height;

    public readonly Vector2 Min => new(x, y);

    public readonly Vector2 Max => new(x + width, y + height);

    public readonly Vector2 Size => new(width, height);

    public readonly Vector2 Center => new(x + width / 2, y + height / 2);

    public readonly bool Contains(Vector2 point) => point.X >= x && point.X <= Right && point.Y >= y && point.Y <= Top;

    /// <summary>What both cover; of size 0 where they don't meet.</summary>
    public readonly Rect Intersect(Rect other)
    {
        var left = Math.Max(x, other.x);
        var bottom = Math.Max(y, other.y);
        return new Rect(left, bottom, Math.Max(0, Math.Min(Right, other.Right) - left), Math.Max(0, Math.Min(Top, other.Top) - bottom));
    }
}
