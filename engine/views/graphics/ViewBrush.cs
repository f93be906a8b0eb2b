using System.Numerics;

namespace Engine;

/// <summary>Draws in the coordinates of one view element, with its place, the alpha of its groups and the screen's pixels.</summary>
internal readonly struct ViewBrush
{
    private readonly Matrix4x4 _world;
    private readonly float _alpha;

    /// <param name="pixelsPerUnit">Pixels of the screen for one unit of the canvas; 0 where they don't keep still (inside a scene).</param>
    public ViewBrush(in Matrix4x4 world, float alpha, float pixelsPerUnit)
    {
        _world = world;
        _alpha = alpha;
        PixelsPerUnit = pixelsPerUnit;
        IsUpright = MathF.Abs(world.M12) < 1e-5f && MathF.Abs(world.M21) < 1e-5f && world.M13 == 0 && world.M23 == 0;
    }

    public float PixelsPerUnit { get; }

    /// <summary>Neither turned nor slanted; may be mirrored.</summary>
    public bool IsUpright { get; }

    public ref readonly Matrix4x4 World => ref System.Runtime.CompilerServices.Unsafe.AsRef(in _world);

    /// <summary>How much larger than its units the element is drawn on the canvas.</summary>
    public float Scale => MathF.Sqrt(MathF.Abs(_world.M11 * _world.M22 - _world.M12 * _world.M21));

    public Color32 Tint(Color color) => Batch.Tint(color.WithAlpha(color.A * _alpha));

    /// <summary>A rectangle in the element's own units; its edges fall on whole pixels where nothing is turned.</summary>
    public void Quad(Texture texture, Rect area, Rect uv, Color32 tint)
    {
        if (!IsUpright)
        {
            Batch.Quad(texture, area, uv, tint, _world);
            return;
        }
        var left = Snap(area.X * _world.M11 + _world.M41);
        var right = Snap(area.Right * _world.M11 + _world.M41);
        var bottom = Snap(area.Y * _world.M22 + _world.M42);
        var top = Snap(area.Top * _world.M22 + _world.M42);
        // A mirrored element shows its picture mirrored.
        if (right < left)
            (left, right, uv) = (right, left, new Rect(uv.Right, uv.Y, -uv.Width, uv.Height));
        if (top < bottom)
            (bottom, top, uv) = (top, bottom, new Rect(uv.X, uv.Top, uv.Width, -uv.Height));
        if (right > left && top > bottom)
            QuadAt(texture, new Rect(left, bottom, right - left, top - bottom), uv, tint);
    }

    /// <summary>A rectangle in the canvas's units.</summary>
    public void QuadAt(Texture texture, Rect area, Rect uv, Color32 tint)
    {
        if (_world.M43 == 0)
            Batch.Quad(texture, area, uv, tint);
        else
            Batch.Quad(texture, area, uv, tint, Matrix4x4.CreateTranslation(0, 0, _world.M43));
    }

    /// <summary>The upright area on the canvas that a rectangle covers.</summary>
    public Rect Bounds(ViewRect rect)
    {
        Vector2 min = rect.Min, max = rect.Max;
        Vector2 low = new(float.PositiveInfinity), high = new(float.NegativeInfinity);
        foreach (var corner in (ReadOnlySpan<Vector2>)[min, new(min.X, max.Y), new(max.X, min.Y), max])
        {
            var place = Vector2.Transform(corner, _world);
            low = Vector2.Min(low, place);
            high = Vector2.Max(high, place);
        }
        return new Rect(Snap(low.X), Snap(low.Y), Snap(high.X) - Snap(low.X), Snap(high.Y) - Snap(low.Y));
    }

    /// <summary>The nearest place between two pixels.</summary>
    public float Snap(float place) => PixelsPerUnit > 0 ? MathF.Round(place * PixelsPerUnit) / PixelsPerUnit : place;

    /// <summary>What of the element can be seen at all, from bottom to top in its own units.</summary>
    public (float Bottom, float Top) VisibleHeight()
    {
        if (!IsUpright || Batch.Clip is not { } clip || _world.M22 == 0)
            return (float.NegativeInfinity, float.PositiveInfinity);
        var a = (clip.Y - _world.M42) / _world.M22;
        var b = (clip.Top - _world.M42) / _world.M22;
        return (Math.Min(a, b), Math.Max(a, b));
    }
}
