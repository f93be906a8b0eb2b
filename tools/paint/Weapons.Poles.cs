using SkiaSharp;

namespace Tools.Paint;

// Long weapons: a shaft, and the head that tells them apart.
public sealed partial class Weapons
{
    /// <summary>A long weapon that stands on the ground; x is its shaft. Its head lies between y = -140 and 200.</summary>
    public void Pole(string kind, float x, bool lacquered)
    {
        var shaft = kind is "铁鞭" or "铁棒" ? new SKColor(84, 88, 98) : kind == "银枪" ? new SKColor(188, 192, 198) : lacquered ? new SKColor(122, 36, 30) : _wood;
        float top = kind is "铁锤" or "铁鞭" or "铁棒" ? 120 : 90;
        Bar(x, top, 1392, kind is "铁鞭" or "铁棒" ? 13 : 9, shaft);
        Cap(x, 1352, 12, 40);
        switch (kind)
        {
            case "大刀":
                Glaive(x);
                break;
            case "青龙刀":
                DragonBlade(x);
                break;
            case "画戟":
                Spear(x, 82, 26);
                Moon(x, 40, -1);
                Moon(x, 40, 1);
                Tassel(x, 128, TasselColour);
                break;
            case "双戟":
                Spear(x, 82, 24);
                Moon(x, 40, 1);
                break;
            case "蛇矛":
                Snake(x);
                Tassel(x, 122, TasselColour);
                break;
            case "持斧":
                Axe(x);
                break;
            case "铁锤":
                Mace(x);
                break;
            case "铁棒":
                Cap(x, 120, 16, 56);
                break;
            case "铁鞭":
                for (var i = 0; i < 8; i++)
                    Cap(x, 130 + i * 46, 16, 10);
                break;
            case "锄":
                Part(new SKColor(120, 124, 132), new(x - 8, 96), new(x - 66, 120), new(x - 74, 150), new(x - 4, 128));
                break;
            default:
                SpearHead(x, 86, kind == "长矛" ? 22 : 26);
                Tassel(x, 124, kind == "银枪" ? new SKColor(232, 228, 220) : TasselColour);
                break;
        }
    }

    /// <summary>Lozenge, leaf, willow leaf, hook, trident, flame or a broad blade with wings.</summary>
    private void SpearHead(float x, float root, float half)
    {
        SKPath Head(params ReadOnlySpan<SKPoint> points)
        {
            var moved = new SKPoint[points.Length];
            for (var i = 0; i < points.Length; i++)
                moved[i] = new SKPoint(x + points[i].X, root + points[i].Y);
            return Brush.Curve(true, moved);
        }
        switch (Form % 7)
        {
            case 1:
                using (var leaf = Head(new(-9, 14), new(-half - 10, -58), new(0, -164), new(half + 10, -58), new(9, 14)))
                    brush.Body(leaf, _steel, 3.6f);
                break;
            case 2:
                using (var willow = Head(new(-8, 14), new(-half + 8, -70), new(0, -182), new(half - 8, -70), new(8, 14)))
                    brush.Body(willow, _steel, 3.6f);
                Part(_gold, new(x - 34, root - 16), new(x, root - 4), new(x + 34, root - 16), new(x, root + 16));
                break;
            case 3:
                using (var hook = Head(new(6, -14), new(44, -20), new(58, 26), new(72, -30), new(40, -62), new(6, -42)))
                    brush.Body(hook, _steel, 3.4f);
                Spear(x, root, half - 3);
                break;
            case 4:
                foreach (var side in new[] { -1, 1 })
                {
                    using var prong = Head(new(side * 4, 0), new(side * 44, -12), new(side * 46, -70), new(side * 38, -120), new(side * 30, -66), new(side * 24, -30), new(side * 4, -24));
                    brush.Body(prong, _steel, 3.4f);
                }
                Spear(x, root, half - 8);
                break;
            case 5:
                using (var flame = Head(new(-10, 14), new(-half - 8, -24), new(-half + 10, -62), new(-half, -98), new(2, -170), new(half - 2, -104), new(half - 8, -68), new(half + 10, -28), new(10, 14)))
                    brush.Body(flame, _steel, 3.6f);
                break;
            case 6:
                using (var broad = Head(new(-12, 14), new(-half - 22, -30), new(-half - 2, -90), new(0, -156), new(half + 2, -90), new(half + 22, -30), new(12, 14)))
                    brush.Body(broad, _steel, 3.6f);
                Cap(x, root + 2, 30, 12);
                break;
            default:
                Spear(x, root, half);
                return;
        }
        brush.Stroke(_steel.Darker(0.5f), 4, new SKPoint(x, root + 4), new SKPoint(x, root - 60), new SKPoint(x, root - 140));
    }

    private void Spear(float x, float root, float half)
    {
        Part(_steel, new(x - 9, root + 14), new(x - half, root - 36), new(x, root - 158), new(x + half, root - 36), new(x + 9, root + 14));
        brush.Stroke(_steel.Darker(0.5f), 4, new SKPoint(x, root + 4), new SKPoint(x, root - 60), new SKPoint(x, root - 146));
    }

    private void Moon(float x, float y, int side)
    {
        using var blade = Brush.Curve(true, new(x + side * 12, y + 22), new(x + side * 40, y + 26), new(x + side * 52, y + 66), new(x + side * 76, y + 20), new(x + side * 74, y - 40), new(x + side * 50, y - 84), new(x + side * 46, y - 26), new(x + side * 12, y - 2));
        brush.Body(blade, _steel, 3.4f);
    }

    private void Glaive(float x)
    {
        using var blade = GlaiveBlade(x);
        brush.Body(blade, _steel, 3.8f, 0.45f);
        if (GlaiveForm < 2)
            brush.Stroke(_steel.Darker(0.4f), 5, new SKPoint(x + 6, 140), new SKPoint(x + 26, 60), new SKPoint(x + 34, -30), new SKPoint(x + 24, -90));
        brush.Stroke(_gold, 8, new SKPoint(x - 6, 134), new SKPoint(x + 4, 66), new SKPoint(x - 6, 6));
        Part(_gold, new(x - 24, 142), new(x + 26, 142), new(x + 18, 176), new(x - 16, 176));
        Tassel(x, 196, TasselColour);
    }

    /// <summary>The one blade of its kind: broad as a moon, with a green dragon on it that bites the shaft.</summary>
    private void DragonBlade(float x)
    {
        SKColor jade = new(44, 142, 86);
        using (var blade = Brush.Curve(true, new(x - 16, 150), new(x + 20, 152), new(x + 66, 96), new(x + 92, 10), new(x + 74, -78), new(x + 14, -142), new(x + 18, -76), new(x - 4, -32), new(x - 44, -40), new(x - 26, 6), new(x - 30, 70)))
            brush.Body(blade, _steel.Lighter(0.15f), 4.4f, 0.4f);
        foreach (var (width, color) in new[] { (27f, Palette.Ink), (20f, jade) })
            brush.Stroke(color, width, new SKPoint(x + 4, 128), new SKPoint(x + 36, 92), new SKPoint(x + 12, 50), new SKPoint(x + 46, 12), new SKPoint(x + 26, -34), new SKPoint(x + 44, -76));
        for (var i = 0; i < 4; i++)
            brush.Stroke(_gold, 6, new SKPoint(x + 14 + i % 2 * 22, 92 - i * 38), new SKPoint(x + 26 + i % 2 * 10, 88 - i * 38), new SKPoint(x + 36, 78 - i * 38));
        using (var head = Brush.Curve(true, new(x - 36, 150), new(x - 26, 122), new(x + 4, 112), new(x + 36, 126), new(x + 40, 156), new(x + 22, 184), new(x, 176), new(x - 18, 186)))
            brush.Body(head, jade, 4);
        using (var eye = Brush.Oval(x + 8, 142, 6, 6))
            brush.Body(eye, _gold.Lighter(0.4f), 2.6f);
        Tassel(x, 206, new SKColor(196, 44, 34));
    }

    /// <summary>0 a crescent with a spur, 1 a hook at the back, 2 three points, 3 a head cut square.</summary>
    private int GlaiveForm => Form switch { 10 => 1, 14 => 2, 15 => 3, _ => 0 };

    private SKPath GlaiveBlade(float x) => GlaiveForm switch
    {
        1 => Brush.Curve(true, new(x - 12, 150), new(x + 14, 150), new(x + 40, 84), new(x + 62, 0), new(x + 52, -80), new(x + 16, -124), new(x + 8, -60), new(x - 8, -10), new(x - 56, -34), new(x - 64, 20), new(x - 40, 6), new(x - 14, 34), new(x - 22, 84)),
        2 => Brush.Polygon(new(x - 14, 150), new(x + 14, 150), new(x + 40, 70), new(x + 62, -40), new(x + 30, -20), new(x + 10, -136), new(x - 12, -20), new(x - 44, -52), new(x - 32, 60)),
        3 => Brush.Polygon(new(x - 14, 150), new(x + 14, 150), new(x + 54, 70), new(x + 62, -104), new(x - 18, -84), new(x - 16, 60)),
        _ => Brush.Curve(true, new(x - 12, 150), new(x + 14, 150), new(x + 40, 84), new(x + 66, 10), new(x + 58, -62), new(x + 18, -112), new(x + 10, -60), new(x - 8, -20), new(x - 30, -14), new(x - 14, 20), new(x - 22, 84)),
    };

    private void Snake(float x)
    {
        using var blade = Brush.Curve(true, new(x - 10, 100), new(x - 32, 56), new(x - 8, 16), new(x - 30, -26), new(x - 6, -68), new(x, -136), new(x + 16, -68), new(x + 34, -30), new(x + 12, 10), new(x + 34, 50), new(x + 10, 100));
        brush.Body(blade, _steel, 3.6f);
        brush.Stroke(_steel.Darker(0.5f), 4, new SKPoint(x, 92), new SKPoint(x - 8, 40), new SKPoint(x + 8, -10), new SKPoint(x - 2, -60), new SKPoint(x + 2, -120));
    }

    private void Axe(float x)
    {
        using var blade = Brush.Curve(true, new(x - 6, 66), new(x + 34, 70), new(x + 84, 124), new(x + 102, 40), new(x + 84, -46), new(x + 34, 8), new(x - 6, 14));
        brush.Body(blade, _steel, 3.8f, 0.45f);
        Part(_steel.Darker(0.2f), new(x - 8, 22), new(x - 44, 34), new(x - 44, 48), new(x - 8, 58));
        Spear(x, 26, 16);
        Cap(x, 58, 14, 44);
    }

    private void Mace(float x) => Ball(x, 70);

    /// <summary>An iron ball with studs.</summary>
    public void Ball(float x, float y)
    {
        using var ball = Brush.Oval(x, y, 50, 54);
        brush.Body(ball, new SKColor(118, 122, 132), 4);
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 0.7f);
            using var spike = Brush.Oval(x + cos * (i % 2 == 0 ? 40 : 20), y + sin * (i % 2 == 0 ? 42 : 22), 8, 8);
            brush.Body(spike, _gold, 2.4f);
        }
    }
}
