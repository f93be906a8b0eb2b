using SkiaSharp;
using Tools.Paint;

namespace Tools.Map;

/// <summary>Trees of a few dabs: pines in the north, round crowns in the south.</summary>
public sealed class Trees(SKCanvas canvas, int seed)
{
    private readonly Brush _brush = new(canvas, seed);

    public void Paint(float x, float y, float warmth)
    {
        var size = _brush.Random(4.2f, 6.4f);
        var green = Palette.Mix(Palette.Malachite.Darker(0.2f), Palette.Jade, _brush.Random(0, 0.6f));
        using var shadow = Brush.Oval(x + 2, y, size * 0.8f, size * 0.3f);
        _brush.Fill(shadow, Palette.Ink.Fade(0.22f));
        _brush.Stroke(Palette.Ink.Fade(0.8f), 1.6f, new SKPoint(x, y), new SKPoint(x, y - size));
        if (_brush.Random(0, 1) > warmth)
        {
            for (var i = 0; i < 3; i++)
            {
                var half = size * (0.72f - i * 0.17f);
                var at = y - size * (0.45f + i * 0.42f);
                using var layer = Brush.Polygon(new(x - half, at), new(x, at - size * 0.7f), new(x + half, at));
                _brush.Fill(layer, green.Darker(0.24f - i * 0.12f));
            }
            return;
        }
        foreach (var (dx, dy, r) in new[] { (-0.34f, -1f, 0.5f), (0.36f, -1.04f, 0.48f), (0f, -1.42f, 0.54f) })
        {
            using var crown = Brush.Oval(x + dx * size, y + dy * size, r * size, r * size * 0.86f);
            _brush.Fill(crown, green.Darker(0.12f));
            using var light = Brush.Oval(x + (dx - 0.12f) * size, y + (dy - 0.14f) * size, r * size * 0.55f, r * size * 0.42f);
            _brush.Fill(light, green.Lighter(0.28f));
        }
    }
}
