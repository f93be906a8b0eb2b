using SkiaSharp;
using Tools.Paint;

namespace Tools.People;

// Water, ships and snow.
public static partial class Backdrop
{
    /// <summary>Paints over the person: water up to his chest, or falling snow.</summary>
    public static void PaintBefore(Brush brush, Look look, float size)
    {
        if (look.Has("洪水"))
        {
            using var water = Brush.Curve(true, new(-20, 416), new(60, 402), new(140, 420), new(230, 404), new(320, 420), new(410, 402), new(500, 414), new(500, 500), new(-20, 500));
            brush.Fill(water, new SKColor(84, 128, 142, 236));
            Waves(brush, size, 410, 26);
        }
        if (!look.Has("雪夜"))
            return;
        for (var i = 0; i < 90; i++)
        {
            var radius = brush.Random(1.5f, 6.5f);
            using var flake = Brush.Oval(brush.Random(0, size), brush.Random(0, size), radius, radius);
            brush.Soft(flake, SKColors.White.Fade(0.9f), 1);
        }
    }

    private static void Waves(Brush brush, float size, float top, int count)
    {
        for (var i = 0; i < count; i++)
        {
            float x = brush.Random(-20, size), y = top + (size - top) * i / count, wide = brush.Random(40, 90);
            brush.Stroke(new SKColor(226, 240, 238).Fade(brush.Random(0.4f, 0.85f)), 6, new SKPoint(x, y + 4), new SKPoint(x + wide * 0.5f, y - 5), new SKPoint(x + wide, y + 4));
        }
    }

    /// <summary>Rain over the water in which seven armies drowned.</summary>
    private static void Flood(Brush brush, float size)
    {
        Ground(brush, size, new SKColor(92, 100, 112), new SKColor(132, 150, 152));
        for (var i = 0; i < 70; i++)
        {
            float x = brush.Random(-20, size + 60), y = brush.Random(-20, 200);
            brush.Stroke(new SKColor(214, 226, 232, 120), 3, new SKPoint(x, y), new SKPoint(x - 9, y + 26), new SKPoint(x - 18, y + 54));
        }
        using (var water = Brush.Polygon(new(-10, 190), new(size + 10, 190), new(size + 10, size + 10), new(-10, size + 10)))
            brush.Fill(water, new SKColor(76, 118, 134));
        Waves(brush, size, 200, 46);
    }

    private static void Warships(Brush brush, float size)
    {
        Ground(brush, size, new SKColor(168, 186, 186), new SKColor(220, 214, 184));
        using (var water = Brush.Polygon(new(-10, 300), new(size + 10, 300), new(size + 10, size + 10), new(-10, size + 10)))
            brush.Fill(water, new SKColor(84, 128, 142));
        Waves(brush, size, 306, 30);
        foreach (var (x, scale) in new[] { (60f, 0.8f), (408f, 1.1f) })
        {
            foreach (var (half, top) in new[] { (64f, 226f), (46f, 188f) })
            {
                using var deck = Brush.Polygon(new(x - half * scale, 318), new(x - half * scale, top), new(x + half * scale, top), new(x + half * scale, 318));
                brush.Body(deck, new SKColor(162, 112, 72), 4.4f, 0.4f);
                for (var i = -2; i <= 2; i++)
                {
                    using var port = Brush.Oval(x + i * half * 0.36f * scale, top + 20, 6, 7);
                    brush.Fill(port, Palette.Ink);
                }
            }
            using var hull = Brush.Curve(true, new(x - 104 * scale, 266), new(x - 40 * scale, 292), new(x + 40 * scale, 292), new(x + 104 * scale, 266), new(x + 78 * scale, 350), new(x - 78 * scale, 350));
            brush.Body(hull, new SKColor(112, 62, 44), 5, 0.45f);
        }
    }

    /// <summary>She walks on the waves of the 洛.</summary>
    private static void River(Brush brush, float size)
    {
        Ground(brush, size, new SKColor(136, 164, 186), new SKColor(232, 208, 200));
        using (var water = Brush.Polygon(new(-10, 230), new(size + 10, 230), new(size + 10, size + 10), new(-10, size + 10)))
            brush.Fill(water, new SKColor(84, 140, 158));
        Waves(brush, size, 236, 52);
        foreach (var (x, y) in new[] { (66f, 306f), (118f, 372f), (30f, 408f) })
        {
            for (var i = -2; i <= 2; i++)
            {
                using var petal = Brush.Curve(true, new(x + i * 7, y), new(x + i * 14 - 8, y - 22), new(x + i * 13, y - 40 + Math.Abs(i) * 7), new(x + i * 14 + 8, y - 20));
                brush.Body(petal, new SKColor(246, 200, 206), 2.6f, 0.25f);
            }
        }
    }
}
