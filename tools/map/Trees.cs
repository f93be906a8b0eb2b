using SkiaSharp;
using Tools.Paint;

namespace Tools.Map;

/// <summary>Trees of a few dabs: pines in the north, round crowns in the south, which blossom, turn red and carry hoar frost.</summary>
public sealed class Trees(SKCanvas canvas, int seed, Season season)
{
    private static readonly SKColor[] _blossoms = [new(240, 178, 182), new(246, 216, 210), new(226, 140, 150)];
    private static readonly SKColor[] _leaves = [new(204, 78, 40), new(222, 138, 44), new(232, 182, 66), new(170, 56, 38)];

    private readonly Brush _brush = new(canvas, seed);

    public void Paint(float x, float y, float warmth)
    {
        var size = _brush.Random(4.2f, 6.4f);
        var chance = _brush.Random(0, 0.6f);
        var green = Palette.Mix(Palette.Malachite.Darker(0.2f), Palette.Jade, chance);
        using var shadow = Brush.Oval(x + 2, y, size * 0.8f, size * 0.3f);
        _brush.Fill(shadow, Palette.Ink.Fade(0.22f));
        _brush.Stroke(Palette.Ink.Fade(0.8f), 1.6f, new SKPoint(x, y), new SKPoint(x, y - size));
        if (_brush.Random(0, 1) > warmth)
            PaintPine(x, y, size, green);
        else
            PaintCrown(x, y, size, Crown(green, chance / 0.6f, Veil.Cold(x, y)));
    }

    /// <summary>The colour of leaves, blossoms or hoar frost.</summary>
    private SKColor Crown(SKColor green, float chance, float cold) => season switch
    {
        Season.Spring => chance < 0.55f ? _blossoms[(int)(chance * 100) % 3] : green.Lighter(0.2f),
        Season.Autumn => chance < 0.85f ? _leaves[(int)(chance * 100) % 4] : green,
        Season.Winter => Palette.Mix(green, new SKColor(176, 176, 180), Math.Clamp(cold * 2, 0, 1)),
        _ => green,
    };

    private void PaintPine(float x, float y, float size, SKColor green)
    {
        for (var i = 0; i < 3; i++)
        {
            var half = size * (0.72f - i * 0.17f);
            var at = y - size * (0.45f + i * 0.42f);
            using var layer = Brush.Polygon(new(x - half, at), new(x, at - size * 0.7f), new(x + half, at));
            _brush.Fill(layer, green.Darker(0.24f - i * 0.12f));
            if (season != Season.Winter)
                continue;
            // Snow lies on the upper side of the boughs.
            using var snow = Brush.Polygon(new(x - half * 0.8f, at - size * 0.12f), new(x, at - size * 0.7f), new(x + half * 0.45f, at - size * 0.36f), new(x, at - size * 0.3f));
            _brush.Fill(snow, Palette.Snow.Fade(0.92f));
        }
    }

    private void PaintCrown(float x, float y, float size, SKColor color)
    {
        foreach (var (dx, dy, r) in new[] { (-0.34f, -1f, 0.5f), (0.36f, -1.04f, 0.48f), (0f, -1.42f, 0.54f) })
        {
            using var crown = Brush.Oval(x + dx * size, y + dy * size, r * size, r * size * 0.86f);
            _brush.Fill(crown, color.Darker(0.12f));
            using var light = Brush.Oval(x + (dx - 0.12f) * size, y + (dy - 0.14f) * size, r * size * 0.55f, r * size * 0.42f);
            _brush.Fill(light, color.Lighter(season == Season.Winter ? 0.6f : 0.28f));
        }
    }
}
