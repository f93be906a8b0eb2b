using SkiaSharp;
using Tools.Paint;

namespace Tools.People;

// Crests and other ornaments of helmets.
public sealed partial class Helmets
{
    private void Wings(SKColor color)
    {
        foreach (var (x, side, size) in new[] { (338f, 1f, 0.8f), (168f, -1f, 1.15f) })
        {
            for (var i = 0; i < 4; i++)
            {
                float l = (74 - i * 12) * size, w = 13 * size, ox = x - side * i * 2, oy = 186 - i * 2;
                using var feather = head.Shape((ox, oy), (ox + side * l * 0.5f, oy - l * (0.35f + i * 0.2f) - w), (ox + side * l * (1 - i * 0.12f), oy - l * (0.95f + i * 0.13f)), (ox + side * l * 0.62f, oy - l * (0.3f + i * 0.16f)));
                brush.Body(feather, color.Darker(0.06f * i), 2.8f);
            }
        }
    }

    /// <summary>A lion's mask over the brow.</summary>
    private void Beast(SKColor color)
    {
        using var mane = head.Shape((142, 214), (160, 168), (200, 150), (258, 132), (316, 146), (350, 178), (356, 212), (322, 196), (290, 206), (256, 196), (214, 210), (180, 206));
        brush.Body(mane, color, 3.6f, 0.6f);
        for (var i = 0; i < 90; i++)
        {
            var x = brush.Random(146, 352);
            var y = 204 - MathF.Sin((x - 146) / 206 * MathF.PI) * 30;
            brush.Strand(color.Darker(brush.Random(0, 0.45f)), 3.6f, head.P(x, y - 26), head.P(x + 3, y - 12), head.P(x - 3, y + 2), head.P(x + brush.Random(-8, 8), y + 18));
        }
        foreach (var x in new[] { 252f, 304f })
        {
            using var eye = head.Shape((x - 13, 164), (x, 154), (x + 12, 162), (x, 170));
            brush.Body(eye, new SKColor(236, 186, 60), 2.8f);
            using var pupil = Brush.Oval(head.P(x, 180).X, 163, 3.4f, 4.6f);
            brush.Fill(pupil, Palette.Ink);
        }
        using var nose = head.Shape((268, 170), (279, 164), (292, 170), (280, 184));
        brush.Body(nose, new SKColor(132, 60, 50), 2.6f);
        foreach (var x in new[] { 262f, 296f })
        {
            using var fang = head.Shape((x - 5, 188), (x + 5, 188), (x, 208));
            brush.Body(fang, Palette.Snow, 2);
        }
        foreach (var (x, side) in new[] { (190f, -1f), (330f, 1f) })
        {
            using var ear = head.Shape((x - 14, 154), (x + side * 10, 112), (x + 18, 150));
            brush.Body(ear, color.Darker(0.1f), 3);
        }
    }

    /// <summary>Horns of a water buffalo, as kings of the south wear them.</summary>
    private void Horns()
    {
        foreach (var side in new[] { -1f, 1f })
        {
            using var horn = Brush.Curve(true, new(250 + side * 76, 176), new(250 + side * 138, 160), new(250 + side * 176, 104), new(250 + side * 170, 18), new(250 + side * 206, 96), new(250 + side * 196, 168), new(250 + side * 146, 214), new(250 + side * 84, 222));
            brush.Body(horn, new SKColor(226, 206, 160), 4, 0.6f);
            for (var i = 0; i < 4; i++)
                brush.Stroke(new SKColor(92, 66, 48).Fade(0.8f), 5, new SKPoint(250 + side * (104 + i * 22), 164 - i * i * 5), new SKPoint(250 + side * (114 + i * 22), 186 - i * i * 5), new SKPoint(250 + side * (116 + i * 25), 212 - i * i * 7));
        }
    }

    /// <summary>A young lord's open crown over bound hair.</summary>
    private void Crown()
    {
        using var band = head.Shape((146, 200), (196, 172), (258, 160), (320, 168), (350, 192), (350, 208), (316, 186), (258, 180), (198, 192), (148, 218));
        brush.Body(band, _gold, 3.2f);
        using var knot = Brush.Oval(250, 78, 27, 24);
        brush.Body(knot, look.Hair);
        // Clouds of gold at both sides, a flame in the middle, a pin through all.
        foreach (var side in new[] { -1f, 1f })
        {
            using var cloud = Brush.Curve(true, new(254 + side * 16, 118), new(254 + side * 50, 112), new(254 + side * 64, 82), new(254 + side * 84, 44), new(254 + side * 52, 56), new(254 + side * 46, 26), new(254 + side * 28, 60), new(254 + side * 14, 84));
            brush.Body(cloud, _gold, 3.4f);
            brush.Stroke(_gold.Darker(0.5f), 5, new SKPoint(254 + side * 24, 104), new SKPoint(254 + side * 46, 88), new SKPoint(254 + side * 64, 62));
            brush.Stroke(_gold.Darker(0.5f), 4, new SKPoint(254 + side * 22, 90), new SKPoint(254 + side * 36, 68), new SKPoint(254 + side * 43, 44));
        }
        brush.Stroke(_gold.Lighter(0.5f), 7, new SKPoint(160, 94), new SKPoint(250, 92), new SKPoint(348, 82));
        using var flame = Brush.Curve(true, new(230, 118), new(226, 86), new(238, 58), new(246, 38), new(255, 8), new(264, 38), new(274, 58), new(284, 86), new(280, 116), new(255, 124));
        brush.Body(flame, _gold.Lighter(0.12f), 3.4f);
        using var jewel = Brush.Oval(255, 84, 11, 15);
        brush.Body(jewel, new SKColor(132, 44, 132), 2.6f);
        using var pearl = Brush.Oval(255, 52, 5.5f, 6);
        brush.Body(pearl, Palette.Snow, 1.8f);
    }

    private void Plume(SKColor color, float size)
    {
        for (var i = 0; i < 170; i++)
        {
            var a = brush.Random(-1.25f, 1.2f);
            var shade = Palette.Mix(color.Darker(0.55f), color.Lighter(0.3f), brush.Random(0, 1));
            brush.Strand(shade, brush.Random(3, 7) * size, new SKPoint(250, 30), new SKPoint(250 + a * 34 * size, 30 - brush.Random(18, 44) * size),
                new SKPoint(250 + a * 86 * size, 30 - brush.Random(-6, 20) * size), new SKPoint(250 + a * brush.Random(76, 112) * size, 30 + brush.Random(26, 96) * size));
        }
    }

    private void TallPlume(SKColor color)
    {
        for (var i = 0; i < 150; i++)
        {
            var t = brush.Random(-1, 1);
            var shade = Palette.Mix(color.Darker(0.55f), color.Lighter(0.3f), brush.Random(0, 1));
            brush.Strand(shade, brush.Random(4, 7), new SKPoint(250, 56), new SKPoint(250 + t * 44, 34), new SKPoint(250 + t * 34, 2), new SKPoint(250 + t * 12 - 8, -20 - brush.Random(0, 22) * (1 - t * t)));
        }
    }

    /// <summary>Two long tail feathers that sway over the head.</summary>
    private void Pheasant()
    {
        foreach (var (side, reach) in new[] { (-1f, 1.15f), (1f, 0.95f) })
        {
            // The wind of his ride lays both back.
            SKPoint[] spine = look.IsCharging ? [new(250 + side * 26, 92), new(170 + side * 22, 46 - side * 8), new(66 + side * 14, 58 - side * 22), new(-60, 128 - side * 34)]
                : [new(250 + side * 26, 92), new(250 + side * 80 * reach, -4), new(250 + side * 168 * reach, -6), new(250 + side * 232 * reach, 80)];
            brush.Stroke(new SKColor(108, 52, 30), 30, spine);
            brush.Stroke(new SKColor(214, 142, 64), 18, spine);
            using var path = Brush.Curve(false, spine);
            using var measure = new SKPathMeasure(path, false);
            for (var at = 20f; at < measure.Length - 16; at += 17)
            {
                measure.GetPositionAndTangent(at, out var p, out var along);
                brush.Stroke(Palette.Ink.Fade(0.85f), 4, new SKPoint(p.X - along.Y * 11, p.Y + along.X * 11), p, new SKPoint(p.X + along.Y * 11, p.Y - along.X * 11));
            }
        }
    }

    private void Feathers()
    {
        foreach (var (angle, color) in new[] { (-0.5f, new SKColor(180, 46, 36)), (-0.15f, new SKColor(44, 110, 120)), (0.2f, new SKColor(226, 184, 90)) })
        {
            float tx = 196 + MathF.Sin(angle) * 150, ty = 110 - MathF.Cos(angle) * 120;
            using var feather = Brush.Curve(true, new(188, 128), new((188 + tx) / 2 - 14, (128 + ty) / 2), new(tx, ty), new((200 + tx) / 2 + 12, (128 + ty) / 2 + 4), new(202, 128));
            brush.Body(feather, color, 2.8f);
            brush.Stroke(Palette.Ink.Fade(0.7f), 2.6f, new SKPoint(196, 126), new SKPoint((194 + tx) / 2, (128 + ty) / 2), new SKPoint(tx, ty));
        }
    }
}
