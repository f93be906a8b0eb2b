using SkiaSharp;
using Tools.Build;
using Tools.Paint;

namespace Tools.Army;

/// <summary>
/// The jointed pictures of foot soldiers, seen from the side and facing left, for a man of 150 pixels. Each picture's pivot
/// is the joint that it hangs by.
/// </summary>
public static class SoldierParts
{
    private static readonly SKColor Skin = new(222, 176, 132);

    public static IEnumerable<(string Name, Func<Picture> Paint)> All =>
    [
        ("shadow", () => Part(90, 26, 45, 13, b => b.Soft(Brush.Oval(45, 13, 34, 6), SKColors.Black.Fade(0.42f), 4))),
        .. Uniform("foot", Palette.Lacquer, Palette.Iron),
        .. Uniform("guard", Palette.Indigo, Palette.Bronze),
        .. Uniform("scout", Palette.Malachite, Palette.WoodLight),
        ("spear", Spear),
        ("halberd", Halberd),
        ("sword", Sword),
        ("bow", Bow),
        ("shield", Shield),
        ("quiver", Quiver),
    ];

    /// <summary>Paints a part; the pivot is given from the top left, as the painter sees it.</summary>
    internal static Picture Part(int width, int height, int pivotX, int pivotY, Action<Brush> paint)
    {
        var picture = Picture.Paint(width, height, canvas => paint(new Brush(canvas)));
        return new Picture(picture.Bitmap) { Pivot = new SKPointI(pivotX, height - pivotY) };
    }

    /// <summary>One man's body in the cloth and metal of his unit.</summary>
    private static IEnumerable<(string, Func<Picture>)> Uniform(string unit, SKColor cloth, SKColor metal) =>
    [
        (unit + "Head", () => Part(56, 62, 30, 54, b => Head(b, cloth, metal))),
        (unit + "Chest", () => Part(58, 62, 30, 56, b => Chest(b, cloth, metal))),
        (unit + "Skirt", () => Part(62, 44, 31, 8, b => Skirt(b, cloth, metal))),
        (unit + "UpperArm", () => Part(28, 38, 14, 8, b => UpperArm(b, cloth, metal))),
        (unit + "Forearm", () => Part(24, 38, 12, 6, b => Forearm(b, cloth))),
        (unit + "Thigh", () => Part(30, 42, 15, 7, b => Limb(b, cloth.Darker(0.25f), 15, 7, 10, 15, 38, 8))),
        (unit + "Shin", () => Part(38, 46, 22, 6, Shin)),
    ];

    private static void Head(Brush b, SKColor cloth, SKColor metal)
    {
        using var neck = Brush.Polygon(Brush.P(24, 40), Brush.P(38, 40), Brush.P(38, 56), Brush.P(25, 56));
        b.Body(neck, Skin.Darker(0.2f), 2);
        using var face = Brush.Curve(true, Brush.P(15, 22), Brush.P(12, 31), Brush.P(15, 40), Brush.P(21, 48), Brush.P(33, 47), Brush.P(42, 36), Brush.P(40, 20));
        b.Body(face, Skin, 2.4f, 0.35f);
        b.Stroke(Palette.Ink, 3.4f, Brush.P(14, 27), Brush.P(19, 25.5f), Brush.P(24, 27));
        using var eye = Brush.Oval(19, 31, 1.9f, 2.5f);
        b.Fill(eye, Palette.Ink);
        b.Stroke(Palette.Ink.Fade(0.8f), 2, Brush.P(15, 42), Brush.P(18, 41), Brush.P(22, 42));
        // A helmet of riveted plates with a neck guard and a tuft.
        using var guard = Brush.Curve(true, Brush.P(31, 22), Brush.P(46, 21), Brush.P(50, 44), Brush.P(44, 51), Brush.P(35, 46), Brush.P(33, 33));
        b.Body(guard, cloth, 2.4f);
        for (var y = 29; y < 47; y += 6)
            b.Stroke(cloth.Darker(0.5f), 1.6f, Brush.P(35, y), Brush.P(42, y + 1), Brush.P(48, y));
        using var tuft = Brush.Curve(true, Brush.P(28, 10), Brush.P(26, 2), Brush.P(35, 1), Brush.P(46, 7), Brush.P(51, 17), Brush.P(40, 10));
        b.Body(tuft, Palette.LacquerLight, 1.8f);
        using var dome = Brush.Curve(true, Brush.P(11, 24), Brush.P(14, 14), Brush.P(28, 7), Brush.P(42, 13), Brush.P(47, 25), Brush.P(29, 23));
        b.Body(dome, metal, 2.6f, 0.6f);
        b.Stroke(metal.Lighter(0.6f).Fade(0.7f), 3, Brush.P(18, 16), Brush.P(24, 12), Brush.P(30, 11));
        b.Stroke(metal.Darker(0.5f), 2.6f, Brush.P(10, 25), Brush.P(28, 22), Brush.P(48, 26));
    }

    private static void Chest(Brush b, SKColor cloth, SKColor metal)
    {
        using var body = Brush.Curve(true, Brush.P(16, 8), Brush.P(30, 3), Brush.P(45, 8), Brush.P(51, 28), Brush.P(47, 57), Brush.P(14, 57), Brush.P(9, 34));
        b.Body(body, metal, 2.8f, 0.55f);
        b.Inside(body, () =>
        {
            // Rows of lamellae, laced with the unit's colour.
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
        b.Outline(body, 2.8f);
    }

    private static void Skirt(Brush b, SKColor cloth, SKColor metal)
    {
        using var under = Brush.Curve(true, Brush.P(12, 5), Brush.P(50, 5), Brush.P(57, 39), Brush.P(32, 42), Brush.P(6, 39));
        b.Body(under, cloth, 2.6f, 0.6f);
        for (var i = 0; i < 4; i++)
        {
            var x = 9 + i * 11.5f;
            using var flap = Brush.Polygon(Brush.P(x + 1, 6), Brush.P(x + 11, 6), Brush.P(x + 12, 31), Brush.P(x, 31));
            b.Body(flap, metal, 1.8f, 0.6f);
            for (var y = 13; y < 31; y += 6)
                b.Stroke(cloth.Lighter(0.15f), 1.5f, Brush.P(x + 1, y), Brush.P(x + 6, y + 0.7f), Brush.P(x + 11, y));
        }
        using var belt = Brush.Curve(true, Brush.P(10, 2), Brush.P(52, 2), Brush.P(53, 10), Brush.P(9, 10));
        b.Body(belt, Palette.Wood, 2);
        using var buckle = Brush.Oval(18, 6, 4, 4);
        b.Body(buckle, Palette.Bronze, 1.4f);
    }

    private static void UpperArm(Brush b, SKColor cloth, SKColor metal)
    {
        Limb(b, cloth, 14, 8, 8, 14, 33, 6.5f);
        using var pauldron = Brush.Curve(true, Brush.P(4, 8), Brush.P(14, 1), Brush.P(24, 8), Brush.P(24, 20), Brush.P(14, 24), Brush.P(4, 20));
        b.Body(pauldron, metal, 2.2f);
        b.Stroke(cloth.Lighter(0.1f), 1.6f, Brush.P(5, 13), Brush.P(14, 15), Brush.P(23, 13));
        b.Stroke(cloth.Lighter(0.1f), 1.6f, Brush.P(5, 18), Brush.P(14, 20.5f), Brush.P(23, 18));
    }

    private static void Forearm(Brush b, SKColor cloth)
    {
        Limb(b, Palette.WoodLight, 12, 6, 7, 12, 26, 5.5f);
        b.Stroke(cloth.Lighter(0.2f), 2, Brush.P(6, 11), Brush.P(12, 13), Brush.P(18, 11));
        b.Stroke(cloth.Lighter(0.2f), 2, Brush.P(6, 18), Brush.P(12, 20), Brush.P(18, 18));
        using var hand = Brush.Curve(true, Brush.P(6, 25), Brush.P(12, 23), Brush.P(18, 26), Brush.P(18, 33), Brush.P(11, 36), Brush.P(5, 32));
        b.Body(hand, Skin, 2, 0.4f);
    }

    private static void Shin(Brush b)
    {
        Limb(b, new SKColor(168, 146, 112), 22, 6, 8, 22, 30, 6.5f);
        for (var y = 12; y < 28; y += 5)
            b.Stroke(Palette.InkSoft.Fade(0.7f), 1.4f, Brush.P(15, y), Brush.P(22, y + 2), Brush.P(29, y));
        using var boot = Brush.Curve(true, Brush.P(15, 28), Brush.P(29, 28), Brush.P(31, 40), Brush.P(24, 43), Brush.P(6, 43), Brush.P(4, 38), Brush.P(13, 35));
        b.Body(boot, Palette.Wood, 2.2f);
        b.Stroke(Palette.PaperDark, 2.4f, Brush.P(5, 43), Brush.P(17, 43.6f), Brush.P(31, 42));
    }

    /// <summary>A limb that narrows from one joint to the next.</summary>
    private static void Limb(Brush b, SKColor color, float x1, float y1, float width1, float x2, float y2, float width2)
    {
        using var shape = Brush.Curve(true, Brush.P(x1 - width1, y1), Brush.P(x1, y1 - width1 * 0.75f), Brush.P(x1 + width1, y1),
            Brush.P(x2 + width2, y2), Brush.P(x2, y2 + width2 * 0.5f), Brush.P(x2 - width2, y2));
        b.Body(shape, color, 2.2f, 0.45f);
    }

    private static Picture Spear() => Part(22, 190, 11, 120, b =>
    {
        Shaft(b, 11, 36, 186, 4.4f);
        using var tassel = Brush.Curve(true, Brush.P(6, 36), Brush.P(16, 36), Brush.P(19, 50), Brush.P(12, 56), Brush.P(3, 50));
        b.Body(tassel, Palette.LacquerLight, 1.6f);
        Blade(b, Brush.P(11, 2), Brush.P(17, 18), Brush.P(13, 36), Brush.P(9, 36), Brush.P(5, 18));
    });

    private static Picture Halberd() => Part(44, 190, 28, 120, b =>
    {
        Shaft(b, 28, 30, 186, 4.6f);
        Blade(b, Brush.P(25, 24), Brush.P(8, 18), Brush.P(3, 34), Brush.P(8, 52), Brush.P(25, 44));
        Blade(b, Brush.P(28, 2), Brush.P(33, 16), Brush.P(30, 32), Brush.P(26, 32), Brush.P(23, 16));
    });

    private static Picture Sword() => Part(26, 104, 13, 90, b =>
    {
        Blade(b, Brush.P(12, 2), Brush.P(18, 12), Brush.P(17, 76), Brush.P(9, 76), Brush.P(8, 14));
        b.Stroke(Palette.Ink.Fade(0.35f), 1.4f, Brush.P(13, 8), Brush.P(13, 40), Brush.P(13, 74));
        using var hilt = Brush.Polygon(Brush.P(10, 80), Brush.P(16, 80), Brush.P(16, 98), Brush.P(10, 98));
        b.Body(hilt, Palette.Lacquer, 1.6f);
        using var guard = Brush.Curve(true, Brush.P(4, 75), Brush.P(22, 75), Brush.P(21, 82), Brush.P(5, 82));
        b.Body(guard, Palette.Bronze, 1.8f);
        using var knob = Brush.Oval(13, 99, 4.4f, 4);
        b.Body(knob, Palette.Bronze, 1.6f);
    });

    private static Picture Bow() => Part(44, 116, 18, 58, b =>
    {
        b.Stroke(Palette.Snow.Fade(0.85f), 1.6f, Brush.P(35, 7), Brush.P(35.4f, 58), Brush.P(35, 109));
        using var ink = Brush.Curve(false, Brush.P(40, 3), Brush.P(31, 12), Brush.P(12, 36), Brush.P(15, 58), Brush.P(12, 80), Brush.P(31, 104), Brush.P(40, 113));
        b.Outline(ink, 9);
        b.Outline(ink, 5, Palette.Lacquer);
        b.Stroke(Palette.BronzeLight.Fade(0.7f), 2, Brush.P(30, 14), Brush.P(13, 36), Brush.P(14, 50));
        using var grip = Brush.Polygon(Brush.P(9, 50), Brush.P(20, 50), Brush.P(20, 66), Brush.P(9, 66));
        b.Body(grip, Palette.Wood, 1.8f);
    });

    private static Picture Shield() => Part(56, 78, 28, 39, b =>
    {
        using var board = Brush.Curve(true, Brush.P(28, 3), Brush.P(47, 9), Brush.P(52, 39), Brush.P(47, 69), Brush.P(28, 75), Brush.P(9, 69), Brush.P(4, 39), Brush.P(9, 9));
        b.Body(board, Palette.Lacquer, 3, 0.6f);
        using var rim = Brush.Curve(true, Brush.P(28, 8), Brush.P(43, 13), Brush.P(47, 39), Brush.P(43, 65), Brush.P(28, 70), Brush.P(13, 65), Brush.P(9, 39), Brush.P(13, 13));
        b.Outline(rim, 2.6f, Palette.Bronze);
        using var boss = Brush.Oval(28, 39, 11, 12);
        b.Body(boss, Palette.Bronze, 2.2f);
        // A beast's eyes and teeth, to frighten those who face it.
        foreach (var x in new[] { 18f, 38f })
        {
            using var eye = Brush.Oval(x, 25, 4.4f, 3.6f);
            b.Body(eye, Palette.Snow, 1.6f);
            using var pupil = Brush.Oval(x, 25.5f, 1.6f, 1.8f);
            b.Fill(pupil, Palette.Ink);
        }
        for (var x = 17; x <= 37; x += 5)
            b.Stroke(Palette.Snow, 4, Brush.P(x, 55), Brush.P(x + 0.5f, 58), Brush.P(x + 1, 62));
    });

    private static Picture Quiver() => Part(30, 66, 15, 20, b =>
    {
        for (var i = 0; i < 4; i++)
        {
            b.Stroke(Palette.WoodLight, 2.4f, Brush.P(9 + i * 4, 20), Brush.P(8 + i * 4.6f, 12), Brush.P(7 + i * 5, 4));
            b.Stroke(i % 2 == 0 ? Palette.Snow : Palette.LacquerLight, 5, Brush.P(7 + i * 5, 3), Brush.P(7.4f + i * 5, 8), Brush.P(8 + i * 5, 13));
        }
        using var tube = Brush.Polygon(Brush.P(6, 18), Brush.P(24, 18), Brush.P(22, 62), Brush.P(8, 62));
        b.Body(tube, Palette.WoodLight, 2.2f);
        b.Stroke(Palette.Bronze, 3, Brush.P(6, 23), Brush.P(15, 24), Brush.P(24, 23));
        b.Stroke(Palette.Bronze, 3, Brush.P(8, 55), Brush.P(15, 56), Brush.P(22, 55));
    });

    private static void Shaft(Brush b, float x, float top, float bottom, float width)
    {
        using var shaft = Brush.Polygon(Brush.P(x - width / 2, top), Brush.P(x + width / 2, top), Brush.P(x + width / 2, bottom), Brush.P(x - width / 2, bottom));
        b.Body(shaft, Palette.WoodLight.Lighter(0.15f), 1.8f);
    }

    private static void Blade(Brush b, params ReadOnlySpan<SKPoint> points)
    {
        using var blade = Brush.Polygon(points);
        b.Body(blade, Palette.Steel, 2, 0.4f);
    }
}
