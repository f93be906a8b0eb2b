using System.Numerics;

namespace Engine;

/// <summary>
/// A rectangle of a texture with the point that it is placed by. One pixel is one unit unless <see cref="PixelsPerUnit"/>
/// says otherwise.
/// </summary>
public sealed class Sprite
{
    /// <summary>The whole texture, placed by its middle.</summary>
    public Sprite(Texture texture) : this(texture, new Rect(0, 0, texture.Width, texture.Height), new Vector2(0.5f))
    {
    }

    /// <param name="rect">In pixels from the texture's bottom left.</param>
    /// <param name="pivot">In shares of the rectangle from its bottom left; may lie outside of it.</param>
    public Sprite(Texture texture, Rect rect, Vector2 pivot, float pixelsPerUnit = 1)
    {
        Texture = texture;
        Rect = rect;
        Pivot = pivot;
        PixelsPerUnit = pixelsPerUnit;
        Name = texture.Name;
    }

    public string Name { get; set; }

    public Texture Texture { get; }

    public Rect Rect { get; }

    public Vector2 Pivot { get; }

    public float PixelsPerUnit { get; }

    /// <summary>Widths of the edges that keep their size when the picture is stretched as nine slices: left, bottom, right, top.</summary>
    public Vector4 Border { get; set; }

    /// <summary>Width and height in units.</summary>
    public Vector2 Size => Rect.Size / PixelsPerUnit;

    /// <summary>The area in units, seen from the pivot.</summary>
    public Rect Bounds => new(-Pivot.X * Size.X, -Pivot.Y * Size.Y, Size.X, Size.Y);

    /// <summary>The rectangle as shares of the texture.</summary>
    public Rect Uv => new(Rect.X / Texture.Width, Rect.Y / Texture.Height, Rect.Width / Texture.Width, Rect.Height / Texture.Height);

    public override string ToString() => Name;
}
