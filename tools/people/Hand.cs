using SkiaSharp;
using Tools.Paint;

namespace Tools.People;

/// <summary>A hand in the skin of its owner: broad with warriors, slender with women and scholars.</summary>
internal sealed class Hand(Brush brush, Look look)
{
    private readonly SKColor _skin = look.Skin.Lighter(0.08f);

    private float Size => look.IsWoman || look.IsChild ? 0.98f : look.Armour is null ? 1.12f : look.Has("魁梧") ? 1.36f : 1.26f;

    /// <summary>A fist round something upright; the arm comes from the right.</summary>
    /// <param name="side">-1 for an arm from the left.</param>
    public void Grip(float x, float y, int side = 1) => Placed(x, y, side, () =>
    {
        using (var back = Brush.Curve(true, new(-6, -30), new(16, -35), new(34, -22), new(38, 8), new(30, 32), new(4, 35), new(-10, 26)))
            brush.Body(back, _skin.Darker(0.1f), 3);
        foreach (var (top, tip, high) in new[] { (17f, -22f, 14f), (3f, -28f, 16f), (-13f, -30f, 17f), (-29f, -26f, 17f) })
            Finger(top, tip, high);
        using var thumb = Brush.Curve(true, new(24, -30), new(8, -44), new(-16, -50), new(-24, -43), new(-14, -35), new(4, -26));
        brush.Body(thumb, _skin, 2.8f, 0.3f);
        using var nail = Brush.Oval(-17, -45, 4.5f, 2.6f);
        brush.Fill(nail, _skin.Lighter(0.5f));
    });

    /// <summary>Both hands before the belt, one laid over the other.</summary>
    public void Folded(float x, float y) => Placed(x, y, 1, () =>
    {
        using (var under = Brush.Curve(true, new(-34, -14), new(-8, -28), new(24, -22), new(30, 6), new(8, 24), new(-26, 18)))
            brush.Body(under, _skin.Darker(0.14f), 3);
        brush.Canvas.RotateDegrees(-16);
        foreach (var (top, tip, high) in new[] { (12f, -20f, 12f), (0f, -27f, 13f), (-12f, -28f, 13f), (-24f, -22f, 13f) })
            Finger(top, tip, high);
    });

    private void Finger(float top, float tip, float high)
    {
        using var finger = Brush.Curve(true, new(14, top), new(tip + 9, top - 0.5f), new(tip, top + high * 0.5f), new(tip + 9, top + high), new(14, top + high + 0.5f), new(21, top + high * 0.5f));
        brush.Body(finger, _skin, 2.6f, 0.34f);
        brush.Stroke(_skin.Darker(0.5f).Fade(0.6f), 2, new SKPoint(tip + 20, top + 3), new SKPoint(tip + 17, top + high * 0.5f), new SKPoint(tip + 20, top + high - 3));
    }

    private void Placed(float x, float y, int side, Action paint)
    {
        brush.Canvas.Save();
        brush.Canvas.Translate(x, y);
        brush.Canvas.Scale(Size * side, Size);
        paint();
        brush.Canvas.Restore();
    }
}
