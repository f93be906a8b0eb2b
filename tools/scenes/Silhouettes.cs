using SkiaSharp;
using Tools.Paint;

namespace Tools.Scenes;

/// <summary>What people add to a landscape: towers, walls, armies, trees, birds, fire and smoke.</summary>
public sealed class Silhouettes(SKCanvas canvas, int seed)
{
    private readonly Brush _brush = new(canvas, seed);

    /// <summary>A beacon tower of the long wall, lit from its fire. Foot at x, y.</summary>
    public void Beacon(float x, float y, float size, SKColor dark, SKColor light)
    {
        float s = size;
        Smoke(x, y - s * 1.6f, s);
        using var tower = Brush.Polygon(new(x - s * 0.5f, y + s * 0.3f), new(x - s * 0.36f, y - s * 1.2f), new(x + s * 0.36f, y - s * 1.2f), new(x + s * 0.5f, y + s * 0.3f));
        Lit(tower, dark, light);
        _brush.Inside(tower, () =>
        {
            for (var row = 0; row < 15; row++)
            {
                for (var i = -4; i <= 4; i++)
                {
                    float bx = x + (i + row % 2 * 0.5f) * s * 0.13f, by = y - s * 1.15f + row * s * 0.1f;
                    _brush.Stroke(dark.Darker(0.5f).Fade(0.55f), Math.Max(1, s * 0.012f), new SKPoint(bx, by), new SKPoint(bx + s * 0.06f, by), new SKPoint(bx + s * 0.12f, by));
                }
            }
        });
        using var top = Brush.Polygon(new(x - s * 0.44f, y - s * 1.18f), new(x - s * 0.46f, y - s * 1.34f), new(x + s * 0.46f, y - s * 1.34f), new(x + s * 0.44f, y - s * 1.18f));
        Lit(top, dark, light);
        for (var i = 0; i < 6; i++)
        {
            var tx = x - s * 0.46f + i * s * 0.166f;
            using var tooth = Brush.Polygon(new(tx, y - s * 1.32f), new(tx, y - s * 1.46f), new(tx + s * 0.095f, y - s * 1.46f), new(tx + s * 0.095f, y - s * 1.32f));
            Lit(tooth, dark, light);
        }
        using var door = Brush.Curve(true, new(x - s * 0.08f, y - s * 0.62f), new(x - s * 0.08f, y - s * 0.84f), new(x, y - s * 0.93f), new(x + s * 0.08f, y - s * 0.84f), new(x + s * 0.08f, y - s * 0.62f));
        _brush.Fill(door, new SKColor(255, 190, 96));
        Fire(x, y - s * 1.4f, s * 0.62f);
    }

    /// <summary>The wall between two towers, following the given points.</summary>
    public void Wall(SKColor dark, SKColor light, float height, params SKPoint[] points)
    {
        var line = points.Select(p => new SKPoint(p.X, p.Y - height)).ToArray();
        using var top = Brush.Curve(false, line);
        using var measure = new SKPathMeasure(top, false);
        using var builder = new SKPathBuilder(top);
        for (var i = points.Length - 1; i >= 0; i--)
            builder.LineTo(points[i].X, points[i].Y + height * 0.6f);
        builder.Close();
        using var wall = builder.Detach();
        Lit(wall, dark, light);
        for (var at = 0f; at < measure.Length; at += height * 0.52f)
        {
            measure.GetPositionAndTangent(at, out var p, out _);
            using var tooth = Brush.Polygon(new(p.X - height * 0.14f, p.Y + 2), new(p.X - height * 0.14f, p.Y - height * 0.26f), new(p.X + height * 0.14f, p.Y - height * 0.26f), new(p.X + height * 0.14f, p.Y + 2));
            Lit(tooth, dark, light);
        }
    }

    public void Fire(float x, float y, float size)
    {
        using var glow = Brush.Oval(x, y, size * 2.2f, size * 1.9f);
        _brush.Soft(glow, new SKColor(255, 132, 40).Fade(0.34f), size * 0.8f);
        (SKColor Color, float Size)[] layers = [(new(214, 62, 24), 1), (new(248, 130, 38), 0.74f), (new(255, 204, 92), 0.48f), (new(255, 244, 196), 0.25f)];
        foreach (var (color, share) in layers)
        {
            for (var i = 0; i < 5; i++)
            {
                float s = size * share, ox = (i - 2) * s * 0.24f, h = s * (1.5f - MathF.Abs(i - 2) * 0.3f) * _brush.Random(0.8f, 1.1f), lean = _brush.Random(-0.16f, 0.26f) * s;
                using var tongue = Brush.Curve(true, new(x + ox - s * 0.2f, y), new(x + ox - s * 0.17f, y - h * 0.36f), new(x + ox + lean, y - h), new(x + ox + s * 0.17f, y - h * 0.34f), new(x + ox + s * 0.2f, y));
                _brush.Soft(tongue, color, Math.Max(0.5f, size * 0.018f));
            }
        }
    }

    /// <summary>A column of smoke that leans with the wind.</summary>
    public void Smoke(float x, float y, float size)
    {
        for (var i = 26; i >= 0; i--)
        {
            float t = i / 26f, px = x + t * t * size * 1.9f + MathF.Sin(t * 9) * size * 0.1f, py = y - t * size * 4.4f, r = size * (0.16f + t * 0.62f);
            using var puff = Brush.Oval(px + _brush.Random(-0.1f, 0.1f) * size, py, r, r * 0.8f);
            _brush.Soft(puff, Palette.Mix(new SKColor(64, 38, 38), new SKColor(120, 92, 88), t).Fade(0.36f * (1 - t * 0.82f)), r * 0.42f);
        }
    }

    /// <summary>Marching men with spears and banners, as seen against the light, along a line.</summary>
    public void March(Func<float, float> ground, float from, float to, float size, SKColor color, SKColor banner)
    {
        for (var x = from; x < to; x += size * 0.42f)
        {
            var y = ground(x) + size * 0.2f;
            var kind = _brush.Random(0, 1);
            if (kind < 0.07f)
                Banner(x, y, size * 1.1f, color, banner);
            else if (kind < 0.2f)
                Rider(x, y, size, color);
            else
                Soldier(x, y, size * _brush.Random(0.92f, 1.05f), color);
        }
    }

    public void Soldier(float x, float y, float size, SKColor color)
    {
        float s = size, tilt = _brush.Random(0.02f, 0.2f) * s;
        _brush.Stroke(color, s * 0.055f, new SKPoint(x + s * 0.13f, y - s * 0.1f), new SKPoint(x + s * 0.13f + tilt * 0.5f, y - s), new SKPoint(x + s * 0.13f + tilt, y - s * 1.75f));
        using var body = Brush.Curve(true, new(x - s * 0.15f, y), new(x - s * 0.17f, y - s * 0.66f), new(x, y - s * 0.8f), new(x + s * 0.17f, y - s * 0.64f), new(x + s * 0.15f, y));
        _brush.Fill(body, color);
        using var head = Brush.Curve(true, new(x - s * 0.1f, y - s * 0.8f), new(x - s * 0.1f, y - s * 0.96f), new(x, y - s * 1.12f), new(x + s * 0.1f, y - s * 0.96f), new(x + s * 0.1f, y - s * 0.8f));
        _brush.Fill(head, color);
    }

    public void Rider(float x, float y, float size, SKColor color)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(-size * 0.0042f, size * 0.0042f);
        canvas.Translate(-220, -380);
        new Horse(_brush, color, color.Darker(0.2f)).Paint(_brush.Random(0, 1));
        using var man = Brush.Curve(true, new(196, 176), new(190, 70), new(212, 20), new(236, 18), new(256, 70), new(262, 176));
        _brush.Fill(man, color);
        using var head = Brush.Oval(222, 0, 24, 32);
        _brush.Fill(head, color);
        _brush.Stroke(color, 11, new SKPoint(170, 160), new SKPoint(150, 0), new SKPoint(130, -170));
        canvas.Restore();
    }

    public void Banner(float x, float y, float size, SKColor pole, SKColor cloth)
    {
        float s = size, top = y - s * 2.9f;
        _brush.Stroke(pole, s * 0.07f, new SKPoint(x, y), new SKPoint(x, y - s * 1.5f), new SKPoint(x, top - s * 0.2f));
        using var flag = Brush.Curve(true, new(x, top), new(x + s * 0.45f, top + s * 0.12f), new(x + s * 0.95f, top - s * 0.02f), new(x + s * 0.84f, top + s * 0.42f), new(x + s * 1.02f, top + s * 0.8f), new(x + s * 0.5f, top + s * 0.78f), new(x, top + s * 0.88f));
        _brush.Body(flag, cloth, 0, 0.6f);
        _brush.Outline(flag, Math.Max(1, s * 0.03f), pole);
    }

    /// <summary>An old pine that leans out from a rock.</summary>
    public void Pine(float x, float y, float size, SKColor color, SKColor needles)
    {
        float s = size, lean = _brush.Random(-0.3f, 0.5f);
        SKPoint At(float t) => new(x + lean * s * t * t + MathF.Sin(t * 5) * s * 0.05f, y - s * t);
        _brush.Stroke(color, s * 0.1f, At(-0.05f), At(0.35f), At(0.7f), At(1));
        for (var i = 0; i < 8; i++)
        {
            var t = 0.34f + i * 0.088f;
            var from = At(t);
            var side = i % 2 == 0 ? 1 : -1;
            var reach = s * (0.56f - i * 0.045f) * _brush.Random(0.75f, 1.15f);
            SKPoint tip = new(from.X + side * reach, from.Y - s * 0.03f);
            _brush.Stroke(color, s * 0.035f, from, new SKPoint((from.X + tip.X) / 2, from.Y + s * 0.03f), tip);
            for (var k = 0; k < 5; k++)
            {
                float px = from.X + (tip.X - from.X) * (0.34f + k * 0.17f), r = s * _brush.Random(0.08f, 0.13f);
                using var tuft = Brush.Oval(px, tip.Y - r * 0.3f, r * 1.25f, r * 0.5f);
                _brush.Fill(tuft, needles.Darker(_brush.Random(0, 0.3f)));
                for (var n = 0; n < 7; n++)
                    _brush.Stroke(needles.Lighter(_brush.Random(0, 0.16f)), Math.Max(0.8f, s * 0.008f), new SKPoint(px, tip.Y), new SKPoint(px + (n - 3) * r * 0.2f, tip.Y - r * 0.5f), new SKPoint(px + (n - 3) * r * 0.42f, tip.Y - r * 0.9f));
            }
        }
    }

    public void Birds(float x, float y, float size, int count, SKColor color)
    {
        for (var i = 0; i < count; i++)
        {
            float bx = x + i * size * 2.6f + _brush.Random(-1, 1) * size, by = y - MathF.Abs(i - count / 3f) * -size * 0.9f + _brush.Random(-0.4f, 0.4f) * size, lift = _brush.Random(0.3f, 0.7f);
            _brush.Stroke(color, size * 0.2f, new SKPoint(bx - size, by - size * lift), new SKPoint(bx - size * 0.4f, by - size * 0.2f), new SKPoint(bx, by));
            _brush.Stroke(color, size * 0.2f, new SKPoint(bx, by), new SKPoint(bx + size * 0.4f, by - size * 0.24f), new SKPoint(bx + size, by - size * lift));
        }
    }

    public void Mist(float x, float y, float width, float height, SKColor color)
    {
        using var band = Brush.Oval(x, y, width, height);
        _brush.Soft(band, color, height * 0.6f);
    }

    private void Lit(SKPath shape, SKColor dark, SKColor light)
    {
        var box = shape.Bounds;
        _brush.Fill(shape, SKShader.CreateLinearGradient(new SKPoint(box.Left, box.Top), new SKPoint(box.Right, box.Top + box.Height * 0.3f), [light, dark, dark.Darker(0.3f)], [0, 0.5f, 1], SKShaderTileMode.Clamp));
    }
}
