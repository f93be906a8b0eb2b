using SkiaSharp;
using Tools.Paint;

namespace Tools.Army;

/// <summary>Trunks and limbs in armour or gown.</summary>
internal static class Bodies
{
    public static void Chest(Brush b, Look look)
    {
        var (cloth, metal) = (look.Cloth, look.Metal);
        using var body = Brush.Curve(true, Brush.P(16, 8), Brush.P(30, 3), Brush.P(45, 8), Brush.P(51, 28), Brush.P(47, 57), Brush.P(14, 57), Brush.P(9, 34));
        if (look.Gown)
        {
            b.Body(body, cloth, 2.8f, 0.45f);
            b.Stroke(metal, 7, Brush.P(33, 5), Brush.P(24, 22), Brush.P(13, 40));
            b.Stroke(Palette.PaperLight, 3.4f, Brush.P(29, 5), Brush.P(20, 18), Brush.P(12, 30));
            return;
        }
        b.Body(body, metal, 2.8f, 0.55f);
        b.Inside(body, () =>
        {
            // Rows of lamellae, laced with the colour of the cloth.
            for (var row = 0; row < 6; row++)
            {
                var y = 13 + row * 8.5f;
                for (var x = 6 + row % 2 * 4; x < 56; x += 8)
                {
                    using var plate = Brush.Curve(true, Brush.P(x, y - 4), Brush.P(x + 7, y - 4), Brush.P(x + 6.5f, y + 3.5f), Brush.P(x + 3.5f, y + 5), Brush.P(x + 0.5f, y + 3.5f));
                    b.Outline(plate, 1.1f, metal.Darker(0.6f).Fade(0.75f));
                    b.Stroke(metal.Lighter(0.6f).Fade(0.55f), 1.4f, Brush.P(x + 1.5f, y - 2), Brush.P(x + 3, y - 2.4f), Brush.P(x + 5, y - 2));
                }
                b.Stroke(cloth.Lighter(0.1f).Fade(0.8f), 1.8f, Brush.P(4, y + 4.6f), Brush.P(30, y + 5.4f), Brush.P(56, y + 4.6f));
            }
        });
        using var collar = Brush.Curve(true, Brush.P(18, 9), Brush.P(30, 4), Brush.P(43, 9), Brush.P(38, 16), Brush.P(24, 16));
        b.Body(collar, cloth, 2);
        if (look.Cape is not null)
        {
            using var mirror = Brush.Oval(20, 30, 7, 8);
            b.Body(mirror, Palette.BronzeLight, 2);
        }
        b.Outline(body, 2.8f);
    }

    public static void Skirt(Brush b, Look look)
    {
        using var under = Brush.Curve(true, Brush.P(12, 5), Brush.P(50, 5), Brush.P(57, 39), Brush.P(32, 42), Brush.P(6, 39));
        b.Body(under, look.Cloth, 2.6f, 0.6f);
        for (var i = 0; i < 4; i++)
        {
            var x = 9 + i * 11.5f;
            using var flap = Brush.Polygon(Brush.P(x + 1, 6), Brush.P(x + 11, 6), Brush.P(x + 12, 31), Brush.P(x, 31));
            b.Body(flap, look.Metal, 1.8f, 0.6f);
            for (var y = 13; y < 31; y += 6)
                b.Stroke(look.Cloth.Lighter(0.15f), 1.5f, Brush.P(x + 1, y), Brush.P(x + 6, y + 0.7f), Brush.P(x + 11, y));
        }
        Belt(b, 10, 53);
    }

    public static void Gown(Brush b, Look look)
    {
        using var gown = Brush.Curve(true, Brush.P(15, 5), Brush.P(54, 5), Brush.P(63, 74), Brush.P(34, 81), Brush.P(7, 74));
        b.Body(gown, look.Cloth, 2.6f, 0.5f);
        for (var i = 0; i < 4; i++)
            b.Stroke(look.Cloth.Darker(0.4f).Fade(0.7f), 2.4f, Brush.P(22 + i * 8, 16), Brush.P(20 + i * 10, 44), Brush.P(16 + i * 12, 72));
        b.Stroke(look.Metal, 5, Brush.P(9, 73), Brush.P(34, 79), Brush.P(62, 72));
        Belt(b, 14, 57);
    }

    public static void UpperArm(Brush b, Look look)
    {
        ArmyParts.Limb(b, look.Cloth, 15, 9, look.Gown ? 10 : 8, 15, 34, look.Gown ? 9 : 6.5f);
        if (look.Gown)
            return;
        using var pauldron = Brush.Curve(true, Brush.P(5, 9), Brush.P(15, 2), Brush.P(25, 9), Brush.P(25, 21), Brush.P(15, 25), Brush.P(5, 21));
        b.Body(pauldron, look.Metal, 2.2f);
        b.Stroke(look.Cloth.Lighter(0.1f), 1.6f, Brush.P(6, 14), Brush.P(15, 16), Brush.P(24, 14));
        b.Stroke(look.Cloth.Lighter(0.1f), 1.6f, Brush.P(6, 19), Brush.P(15, 21.5f), Brush.P(24, 19));
    }

    public static void Forearm(Brush b, Look look)
    {
        using var hand = Brush.Curve(true, Brush.P(9, 26), Brush.P(15, 24), Brush.P(21, 27), Brush.P(21, 34), Brush.P(14, 37), Brush.P(8, 33));
        if (look.Gown)
        {
            b.Body(hand, look.Skin, 2, 0.4f);
            using var sleeve = Brush.Curve(true, Brush.P(7, 4), Brush.P(22, 4), Brush.P(28, 28), Brush.P(16, 31), Brush.P(3, 27));
            b.Body(sleeve, look.Cloth, 2.2f, 0.45f);
            b.Stroke(look.Metal, 3, Brush.P(3, 27), Brush.P(16, 31), Brush.P(28, 28));
            return;
        }
        ArmyParts.Limb(b, Palette.WoodLight, 15, 6, 7, 15, 26, 5.5f);
        b.Stroke(look.Cloth.Lighter(0.2f), 2, Brush.P(9, 11), Brush.P(15, 13), Brush.P(21, 11));
        b.Stroke(look.Cloth.Lighter(0.2f), 2, Brush.P(9, 18), Brush.P(15, 20), Brush.P(21, 18));
        b.Body(hand, look.Skin, 2, 0.4f);
    }

    public static void Shin(Brush b, Look look)
    {
        ArmyParts.Limb(b, look.Cape is null ? new SKColor(168, 146, 112) : look.Metal.Darker(0.1f), 22, 6, 8, 22, 30, 6.5f);
        for (var y = 12; y < 28; y += 5)
            b.Stroke(Palette.InkSoft.Fade(0.7f), 1.4f, Brush.P(15, y), Brush.P(22, y + 2), Brush.P(29, y));
        using var boot = Brush.Curve(true, Brush.P(15, 28), Brush.P(29, 28), Brush.P(31, 40), Brush.P(24, 43), Brush.P(6, 43), Brush.P(4, 38), Brush.P(13, 35));
        b.Body(boot, Palette.Wood, 2.2f);
        b.Stroke(Palette.PaperDark, 2.4f, Brush.P(5, 43), Brush.P(17, 43.6f), Brush.P(31, 42));
    }

    public static void Cape(Brush b, SKColor color)
    {
        using var cape = Brush.Curve(true, Brush.P(10, 6), Brush.P(28, 4), Brush.P(58, 40), Brush.P(78, 92), Brush.P(66, 110), Brush.P(44, 104), Brush.P(26, 112), Brush.P(14, 60));
        b.Body(cape, color, 2.6f, 0.5f);
        for (var i = 0; i < 3; i++)
            b.Stroke(color.Darker(0.45f).Fade(0.7f), 2.6f, Brush.P(20 + i * 5, 18), Brush.P(30 + i * 12, 56), Brush.P(32 + i * 17, 98));
    }

    private static void Belt(Brush b, float left, float right)
    {
        using var belt = Brush.Curve(true, Brush.P(left, 2), Brush.P(right, 2), Brush.P(right + 1, 10), Brush.P(left - 1, 10));
        b.Body(belt, Palette.Wood, 2);
        using var buckle = Brush.Oval(left + 8, 6, 4, 4);
        b.Body(buckle, Palette.Bronze, 1.4f);
    }
}
