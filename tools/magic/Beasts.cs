using SkiaSharp;
using Tools.Paint;

namespace Tools.Magic;

/// <summary>Dragons, burning beasts, oxen and machines of war, all running to the left.</summary>
public sealed class Beasts(Elements elements)
{
    private readonly Brush _brush = elements.Brush;

    /// <summary>The head of a dragon, 150 wide.</summary>
    public void DragonHead(SKColor color, float open)
    {
        for (var i = 0; i < 34; i++)
            _brush.Strand(Palette.Mix(new SKColor(206, 72, 36), new SKColor(250, 196, 90), _brush.Random(0, 1)), 7, new SKPoint(20, _brush.Random(-30, 26)), new SKPoint(50, _brush.Random(-50, 34)), new SKPoint(74, _brush.Random(-56, 30)), new SKPoint(94, _brush.Random(-64, 44)));
        foreach (var (x, y) in new[] { (30f, -58f), (48f, -48f) })
            _brush.Stroke(new SKColor(236, 216, 170), 10, new SKPoint(8, -26), new SKPoint(x - 10, y + 12), new SKPoint(x + 20, y - 10));
        using var jaw = Brush.Curve(true, new(30, 10), new(-10, 14 + open * 8), new(-54, 18 + open * 16), new(-40, 30 + open * 16), new(10, 36), new(36, 28));
        _brush.Body(jaw, color.Darker(0.15f), 3.6f);
        using var mouth = Brush.Curve(true, new(20, 4), new(-30, 6), new(-60, 2), new(-44, 16 + open * 12), new(10, 20));
        _brush.Fill(mouth, new SKColor(132, 26, 24));
        using var head = Brush.Curve(true, new(36, 16), new(34, -24), new(6, -36), new(-24, -24), new(-52, -20), new(-68, -8), new(-62, 6), new(-30, 4), new(6, 8));
        _brush.Body(head, color, 3.8f);
        for (var i = 0; i < 4; i++)
        {
            using var tooth = Brush.Polygon(new(-58 + i * 15, 2), new(-50 + i * 15, 3), new(-54 + i * 15, 14));
            _brush.Fill(tooth, Palette.Snow);
        }
        using var eye = Brush.Oval(-8, -18, 8, 7);
        _brush.Body(eye, new SKColor(255, 214, 80), 2.4f);
        using var pupil = Brush.Oval(-10, -18, 2.6f, 5);
        _brush.Fill(pupil, Palette.Ink);
        foreach (var bend in new[] { -30f, 26f })
            _brush.Stroke(new SKColor(240, 200, 110), 4, new SKPoint(-60, -8), new SKPoint(-72, bend * 0.4f), new SKPoint(-40, bend + 14), new SKPoint(-20, bend + 26));
    }

    /// <summary>One ring of a dragon's body; many of them overlap.</summary>
    public void DragonBody(SKColor color, float radius, float turn)
    {
        for (var i = 0; i < 5; i++)
        {
            using var fin = Brush.Polygon(new(-radius * 0.7f + i * radius * 0.34f, -radius * 0.7f), new(-radius * 0.4f + i * radius * 0.34f, -radius * 1.3f), new(-radius * 0.3f + i * radius * 0.34f, -radius * 0.7f));
            _brush.Body(fin, new SKColor(226, 110, 44), 2.4f);
        }
        using var body = Brush.Oval(0, 0, radius * 1.1f, radius);
        _brush.Body(body, color, 3.4f);
        _brush.Inside(body, () =>
        {
            for (var row = 0; row < 6; row++)
            {
                for (var i = -4; i <= 4; i++)
                {
                    using var scale = Brush.Oval((i + row % 2 * 0.5f + turn) * radius * 0.32f, -radius * 0.9f + row * radius * 0.28f, radius * 0.18f, radius * 0.18f);
                    _brush.Outline(scale, 2, color.Darker(0.55f));
                }
            }
            using var belly = Brush.Oval(0, radius * 0.95f, radius, radius * 0.42f);
            _brush.Fill(belly, new SKColor(242, 214, 150));
        });
    }

    public void DragonTail(SKColor color, float swing)
    {
        using var tail = Brush.Curve(true, new(-60, -26), new(-10, -22 + swing), new(44, -6 + swing * 2), new(66, swing * 2.4f), new(40, 12 + swing * 2), new(-10, 22 + swing), new(-60, 26));
        _brush.Body(tail, color, 3.4f);
        for (var i = -2; i <= 2; i++)
            _brush.Stroke(new SKColor(236, 128, 50), 11, new SKPoint(50, swing * 2), new SKPoint(64, i * 8 + swing * 2), new SKPoint(78, i * 17 + swing * 2));
    }

    /// <summary>A beast of flames in full run. The origin is between its hooves.</summary>
    public void FireHorse(float phase, float size, SKColor[] colors)
    {
        elements.Glow(0, -size * 0.4f, size * 0.7f, size * 0.5f, colors[1], 0.5f);
        Run(size, () => new Horse(_brush, colors[1], colors[2]).Paint(phase));
        for (var i = 0; i < 7; i++)
            elements.Fire((i - 3) * size * 0.1f + size * 0.1f, -size * (0.52f + 0.06f * MathF.Sin(i)), size * 0.08f, size * 0.3f, colors);
    }

    public void Ox(float phase, float size)
    {
        Run(size, () =>
        {
            new Horse(_brush, new SKColor(112, 78, 56), new SKColor(72, 48, 38)).Paint(phase);
            foreach (var y in new[] { 0f, 12f })
                _brush.Stroke(new SKColor(238, 228, 200), 19, new SKPoint(86, 60 + y), new SKPoint(40, 34 + y), new SKPoint(22, -16 + y));
        });
    }

    public void Chariot(float phase, float size)
    {
        Run(size * 0.72f, () => new Horse(_brush, new SKColor(94, 66, 52), new SKColor(44, 32, 30)).Paint(phase, Palette.Lacquer), -size * 0.32f);
        float s = size / 200;
        _brush.Stroke(Palette.WoodLight, 8 * s, new SKPoint(-50 * s, -54 * s), new SKPoint(10 * s, -48 * s), new SKPoint(60 * s, -44 * s));
        using var box = Brush.Polygon(new(24 * s, -96 * s), new(108 * s, -102 * s), new(102 * s, -36 * s), new(32 * s, -36 * s));
        _brush.Body(box, Palette.Lacquer, 3.4f);
        _brush.Outline(box, 2, Palette.Bronze);
        _brush.Stroke(Palette.Steel, 7 * s, new SKPoint(30 * s, -70 * s), new SKPoint(-20 * s, -84 * s), new SKPoint(-66 * s, -94 * s));
        using var man = Brush.Curve(true, new(52 * s, -96 * s), new(50 * s, -130 * s), new(66 * s, -152 * s), new(84 * s, -130 * s), new(86 * s, -96 * s));
        _brush.Body(man, Palette.Iron, 3);
        using var wheel = Brush.Oval(70 * s, -32 * s, 33 * s, 33 * s);
        _brush.Outline(wheel, 11 * s, Palette.Ink);
        _brush.Outline(wheel, 6 * s, Palette.WoodLight);
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8 - phase * MathF.Tau / 8);
            _brush.Stroke(Palette.WoodLight, 5 * s, new SKPoint(70 * s, -32 * s), new SKPoint((70 + cos * 16) * s, (-32 + sin * 16) * s), new SKPoint((70 + cos * 32) * s, (-32 + sin * 32) * s));
        }
    }

    /// <summary>A tiger's or phoenix's spirit as a mask of light.</summary>
    public void Tiger(float size, SKColor[] colors)
    {
        elements.Glow(0, 0, size, size, colors[1], 0.6f);
        using var face = Brush.Curve(true, new(-size * 0.62f, -size * 0.62f), new(-size * 0.3f, -size * 0.5f), new(0, -size * 0.56f), new(size * 0.3f, -size * 0.5f), new(size * 0.62f, -size * 0.62f), new(size * 0.66f, 0), new(size * 0.34f, size * 0.52f), new(0, size * 0.66f), new(-size * 0.34f, size * 0.52f), new(-size * 0.66f, 0));
        _brush.Body(face, colors[1], 4);
        foreach (var side in new[] { -1, 1 })
        {
            for (var i = 0; i < 3; i++)
                _brush.Stroke(Palette.Ink, size * 0.09f, new SKPoint(side * size * 0.64f, -size * 0.1f + i * size * 0.18f), new SKPoint(side * size * 0.46f, i * size * 0.16f), new SKPoint(side * size * 0.3f, -size * 0.02f + i * size * 0.16f));
            using var eye = Brush.Polygon(new(side * size * 0.14f, -size * 0.08f), new(side * size * 0.42f, -size * 0.24f), new(side * size * 0.34f, -size * 0.02f));
            _brush.Fill(eye, colors[3]);
            using var fang = Brush.Polygon(new(side * size * 0.1f, size * 0.2f), new(side * size * 0.24f, size * 0.2f), new(side * size * 0.16f, size * 0.48f));
            _brush.Fill(fang, Palette.Snow);
        }
        foreach (var y in new[] { -0.44f, -0.32f })
            _brush.Stroke(Palette.Ink, size * 0.08f, new SKPoint(-size * 0.16f, size * y), new SKPoint(0, size * (y + 0.02f)), new SKPoint(size * 0.16f, size * y));
        _brush.Stroke(Palette.Ink, size * 0.08f, new SKPoint(0, -size * 0.48f), new SKPoint(0, -size * 0.34f), new SKPoint(0, -size * 0.18f));
        using var mouth = Brush.Curve(true, new(-size * 0.24f, size * 0.18f), new(0, size * 0.1f), new(size * 0.24f, size * 0.18f), new(size * 0.12f, size * 0.5f), new(-size * 0.12f, size * 0.5f));
        _brush.Soft(mouth, new SKColor(96, 16, 16).Fade(0.7f), 1);
    }

    public void Phoenix(float size, float beat, SKColor[] colors)
    {
        elements.Glow(0, 0, size, size * 0.8f, colors[1], 0.55f);
        foreach (var side in new[] { -1, 1 })
        {
            for (var i = 0; i < 9; i++)
            {
                var angle = -0.2f - i * 0.13f - beat * 0.5f;
                SKPoint tip = new(side * MathF.Cos(angle) * size * (1 - i * 0.03f), MathF.Sin(angle) * size * (1 - i * 0.05f));
                _brush.Stroke(Palette.Mix(colors[0], colors[2], i / 8f), size * 0.12f, new SKPoint(0, 0), new SKPoint(tip.X * 0.55f, tip.Y * 0.5f - size * 0.12f), tip);
            }
        }
        for (var i = -2; i <= 2; i++)
            _brush.Stroke(Palette.Mix(colors[1], colors[2], MathF.Abs(i) / 2f), size * 0.1f, new SKPoint(0, size * 0.1f), new SKPoint(i * size * 0.12f, size * 0.5f), new SKPoint(i * size * 0.24f, size * 0.95f));
        using var body = Brush.Curve(true, new(0, -size * 0.5f), new(size * 0.1f, -size * 0.3f), new(size * 0.13f, 0), new(0, size * 0.24f), new(-size * 0.13f, 0), new(-size * 0.1f, -size * 0.3f));
        _brush.Body(body, colors[2], 2.6f);
        _brush.Stroke(colors[1], size * 0.06f, new SKPoint(0, -size * 0.46f), new SKPoint(size * 0.05f, -size * 0.62f), new SKPoint(size * 0.16f, -size * 0.7f));
    }

    private void Run(float size, Action paint, float x = 0)
    {
        elements.Canvas.Save();
        elements.Canvas.Translate(x - size / 2, -size * 0.95f);
        elements.Canvas.Scale(size / 400);
        paint();
        elements.Canvas.Restore();
    }
}
