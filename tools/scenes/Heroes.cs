using SkiaSharp;
using Tools.Paint;

namespace Tools.Scenes;

/// <summary>What a painting is about, large in its foreground: a general on his horse, warships.</summary>
public sealed class Heroes(SKCanvas canvas, SKColor ink)
{
    private readonly Brush _brush = new(canvas);

    /// <summary>A general on his horse, looking to the left.</summary>
    public void General(float x, float y, float size, SKColor cape)
    {
        SKPoint P(float px, float py) => new(x + px * size, y - py * size);
        using var horse = Brush.Curve(true, P(-0.92f, 1.02f), P(-0.98f, 1.12f), P(-0.8f, 1.34f), P(-0.66f, 1.46f), P(-0.62f, 1.56f), P(-0.55f, 1.45f), P(-0.4f, 1.26f), P(-0.26f, 1.02f),
            P(0.2f, 0.98f), P(0.5f, 1.0f), P(0.64f, 0.8f), P(0.56f, 0.55f), P(0.1f, 0.5f), P(-0.3f, 0.5f), P(-0.5f, 0.74f), P(-0.6f, 1.02f), P(-0.72f, 1.12f));
        _brush.Fill(horse, ink);
        foreach (var (hip, knee, hoof, foot) in new[] { (-0.38f, -0.46f, -0.4f, 0f), (-0.28f, -0.5f, -0.62f, 0.14f), (0.42f, 0.56f, 0.46f, 0f), (0.54f, 0.7f, 0.72f, 0f) })
        {
            using var leg = Brush.Polygon(P(hip - 0.09f, 0.66f), P(hip + 0.1f, 0.66f), P(knee + 0.045f, 0.32f), P(hoof + 0.05f, foot + 0.03f), P(hoof + 0.07f, foot), P(hoof - 0.07f, foot), P(hoof - 0.03f, foot + 0.05f), P(knee - 0.045f, 0.34f));
            _brush.Fill(leg, ink);
        }
        using var tail = Brush.Curve(true, P(0.58f, 0.96f), P(0.84f, 0.86f), P(0.98f, 0.5f), P(1.1f, 0.34f), P(0.88f, 0.4f), P(0.72f, 0.7f));
        _brush.Fill(tail, ink);
        using var cloak = Brush.Curve(true, P(-0.02f, 1.62f), P(0.2f, 1.5f), P(0.5f, 1.3f), P(0.94f, 1.26f), P(0.76f, 1.06f), P(0.5f, 0.96f), P(0.16f, 0.9f), P(-0.06f, 1.0f));
        _brush.Fill(cloak, cape);
        using var man = Brush.Curve(true, P(-0.16f, 0.98f), P(-0.2f, 1.3f), P(-0.14f, 1.6f), P(0.1f, 1.62f), P(0.18f, 1.3f), P(0.16f, 0.94f), P(-0.06f, 0.6f), P(-0.2f, 0.62f));
        _brush.Fill(man, ink);
        using var head = Brush.Oval(x - 0.03f * size, y - 1.75f * size, 0.095f * size, 0.12f * size);
        _brush.Fill(head, ink);
        using var helmet = Brush.Polygon(P(-0.17f, 1.76f), P(-0.1f, 1.88f), P(-0.02f, 2.06f), P(0.06f, 1.88f), P(0.13f, 1.7f));
        _brush.Fill(helmet, ink);
        using var plume = Brush.Curve(true, P(-0.03f, 2.0f), P(0.1f, 2.16f), P(0.3f, 2.08f), P(0.42f, 1.9f), P(0.22f, 1.98f), P(0.06f, 1.94f));
        _brush.Fill(plume, cape);
        // The long blade, held upright.
        Line(x - 0.3f * size, y - 0.7f * size, x - 0.36f * size, y - 2.34f * size, 0.035f * size);
        using var blade = Brush.Curve(true, P(-0.36f, 2.3f), P(-0.48f, 2.52f), P(-0.5f, 2.78f), P(-0.4f, 2.72f), P(-0.33f, 2.5f), P(-0.33f, 2.3f));
        _brush.Fill(blade, ink);
        using var arm = Brush.Curve(true, P(-0.12f, 1.52f), P(-0.36f, 1.32f), P(-0.36f, 1.2f), P(-0.08f, 1.3f));
        _brush.Fill(arm, ink);
    }

    /// <summary>A warship with a ribbed sail.</summary>
    public void Ship(float x, float y, float size, SKColor sail)
    {
        SKPoint P(float px, float py) => new(x + px * size, y - py * size);
        using var hull = Brush.Curve(true, P(-0.95f, 0.3f), P(-0.7f, 0.06f), P(-0.3f, -0.03f), P(0.4f, -0.03f), P(0.78f, 0.08f), P(1.04f, 0.42f), P(0.6f, 0.2f), P(-0.4f, 0.18f));
        _brush.Fill(hull, ink);
        using var cabin = Brush.Polygon(P(0.3f, 0.18f), P(0.32f, 0.46f), P(0.24f, 0.46f), P(0.5f, 0.6f), P(0.76f, 0.46f), P(0.68f, 0.46f), P(0.7f, 0.2f));
        _brush.Fill(cabin, ink);
        Line(x - 0.14f * size, y, x - 0.14f * size, y - 1.72f * size, 0.035f * size);
        using var cloth = Brush.Curve(true, P(-0.6f, 0.34f), P(-0.72f, 0.9f), P(-0.5f, 1.6f), P(0.1f, 1.48f), P(0.24f, 0.9f), P(0.14f, 0.36f));
        _brush.Fill(cloth, sail);
        for (var i = 1; i < 6; i++)
            Line(x - (0.66f - 0.03f * i) * size, y - (0.3f + 0.21f * i) * size, x + 0.2f * size, y - (0.28f + 0.2f * i) * size, 0.014f * size);
        // What the water gives back.
        using var shade = Brush.Oval(x, y + 0.16f * size, size * 0.9f, size * 0.08f);
        _brush.Soft(shade, ink.WithAlpha(120), size * 0.05f);
    }

    private void Line(float x1, float y1, float x2, float y2, float width)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = ink, IsStroke = true, StrokeWidth = width, StrokeCap = SKStrokeCap.Round };
        canvas.DrawLine(x1, y1, x2, y2, paint);
    }
}
