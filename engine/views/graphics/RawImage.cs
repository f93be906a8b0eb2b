namespace Engine;

/// <summary>A texture stretched over a rectangle; nothing is seen without one.</summary>
public sealed class RawImage : Graphic
{
    public RawImage() => Pointers = true;

    public Texture? Texture { get; set; }

    /// <summary>The part that is shown, in shares from the bottom left.</summary>
    public Rect Uv { get; set; } = new(0, 0, 1, 1);

    internal override void Paint(in ViewBrush brush)
    {
        if (Texture is null)
            return;
        var rect = Object.Rect!;
        brush.Quad(Texture, new Rect(rect.Min.X, rect.Min.Y, rect.Size.X, rect.Size.Y), Uv, brush.Tint(Color * Tint));
    }
}
