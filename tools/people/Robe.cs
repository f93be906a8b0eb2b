using SkiaSharp;
using Tools.Paint;

namespace Tools.People;

/// <summary>The long robe with crossed collar, wide sleeves, sash and jade. Placed for a figure 1400 units high.</summary>
public sealed class Robe(Brush brush, Look look)
{
    private static SKPath Shape(params ReadOnlySpan<(float X, float Y)> points)
    {
        var mapped = new SKPoint[points.Length];
        for (var i = 0; i < points.Length; i++)
            mapped[i] = new SKPoint(points[i].X, points[i].Y);
        return Brush.Curve(true, mapped);
    }

    /// <summary>From the belt down.</summary>
    public void Skirt()
    {
        foreach (var x in new[] { 196f, 300f })
        {
            using var shoe = Shape((x - 50, 1340), (x + 36, 1336), (x + 70, 1356), (x + 68, 1390), (x - 52, 1390));
            brush.Body(shoe, new SKColor(54, 40, 40), 3.8f);
        }
        using var skirt = Shape((138, 720), (364, 720), (402, 980), (436, 1250), (446, 1356), (330, 1374), (200, 1372), (58, 1356), (70, 1230), (104, 960));
        Cloth(skirt, look.Cloth, 60, 440, 740, 1380);
        using var hem = Shape((59, 1320), (200, 1338), (330, 1340), (444, 1320), (448, 1358), (330, 1376), (200, 1374), (56, 1358));
        brush.Body(hem, look.Trim, 3.2f);
        using var apron = Shape((212, 740), (292, 740), (306, 1000), (312, 1200), (254, 1216), (196, 1200), (202, 1000));
        brush.Body(apron, Palette.Mix(look.Trim, look.Cloth, 0.3f), 3.4f);
        brush.Inside(apron, () => Pattern(200, 310, 780, 1190, look.Trim.Lighter(0.35f).Fade(0.6f)));
    }

    /// <summary>
    /// Turns what follows, until the canvas is restored, so that the collar closes at the wearer's right: only barbarians and the dead wear
    /// it the other way round.
    /// </summary>
    /// <param name="isMirrored">It will be shown mirrored.</param>
    public static void Close(Brush brush, bool isMirrored)
    {
        brush.Canvas.Save();
        if (!isMirrored)
            brush.Canvas.Scale(-1, 1, 252, 0);
    }

    public void Torso(bool isMirrored)
    {
        using var body = Shape((96, 452), (180, 404), (250, 398), (322, 402), (398, 444), (392, 600), (368, 740), (250, 760), (134, 742), (112, 600));
        Cloth(body, look.Cloth, 96, 400, 410, 760);
        Close(brush, isMirrored);
        using var shirt = Brush.Polygon(new(202, 374), new(300, 372), new(262, 482));
        var isOpen = look.Has("敞衣");
        brush.Body(shirt, isOpen ? look.Skin.Darker(0.06f) : new SKColor(240, 232, 212), 2.8f, 0.25f);
        if (isOpen)
        {
            brush.Stroke(look.Skin.Darker(0.5f), 4, new SKPoint(214, 396), new SKPoint(238, 404), new SKPoint(252, 416));
            brush.Stroke(look.Skin.Darker(0.5f), 4, new SKPoint(296, 392), new SKPoint(276, 402), new SKPoint(262, 416));
        }
        using var under = Brush.Polygon(new(306, 366), new(342, 388), new(262, 530), new(236, 500));
        brush.Body(under, look.Trim, 3.4f);
        using var over = Brush.Polygon(new(200, 366), new(164, 392), new(300, 640), new(356, 700), new(360, 640));
        brush.Body(over, look.Trim, 3.4f);
        brush.Stroke(look.Trim.Lighter(0.5f).Fade(0.8f), 3, new SKPoint(188, 386), new SKPoint(268, 520), new SKPoint(352, 670));
        brush.Canvas.Restore();
        Sash();
    }

    /// <summary>A sleeve from the shoulder to the folded hands, wide as a sail.</summary>
    public void Sleeve(int side)
    {
        if (look.Gesture == "作揖")
        {
            Greeting(side);
            return;
        }
        if (side < 0 && look.Staff is not null)
        {
            Reaching();
            return;
        }
        using var sleeve = side < 0
            ? Shape((112, 432), (66, 520), (34, 660), (60, 780), (80, 960), (128, 1020), (200, 960), (250, 800), (262, 716), (214, 690), (166, 610), (172, 470))
            : Shape((384, 428), (430, 520), (458, 650), (440, 780), (430, 930), (386, 976), (326, 920), (276, 800), (262, 716), (302, 692), (346, 610), (340, 470));
        Cloth(sleeve, side < 0 ? look.Cloth.Lighter(0.05f) : look.Cloth.Darker(0.12f), 30, 460, 430, 1020);
        using var cuff = side < 0
            ? Shape((78, 944), (128, 1022), (200, 960), (252, 806), (264, 716), (240, 704), (224, 800), (176, 920), (126, 970))
            : Shape((432, 916), (386, 978), (324, 920), (274, 804), (262, 716), (284, 706), (300, 800), (346, 890), (388, 930));
        brush.Body(cuff, look.Trim, 3.2f);
    }

    /// <summary>A sleeve that hangs from hands joined before the chest.</summary>
    private void Greeting(int side)
    {
        float X(float x) => 250 + side * (x - 250);
        using var sleeve = Shape((X(396), 432), (X(444), 540), (X(452), 660), (X(420), 850), (X(350), 880), (X(292), 760), (X(258), 520), (X(262), 440), (X(310), 462), (X(340), 490));
        Cloth(sleeve, side < 0 ? look.Cloth.Lighter(0.05f) : look.Cloth.Darker(0.12f), 40, 460, 430, 880);
        using var cuff = Shape((X(262), 438), (X(284), 446), (X(290), 540), (X(318), 740), (X(368), 850), (X(350), 882), (X(292), 762), (X(256), 520));
        brush.Body(cuff, look.Trim, 3.2f);
    }

    /// <summary>The sleeve of the arm that holds a staff beside him.</summary>
    private void Reaching()
    {
        using var sleeve = Shape((112, 432), (66, 520), (30, 630), (12, 684), (40, 800), (94, 930), (150, 900), (180, 780), (172, 640), (172, 470));
        Cloth(sleeve, look.Cloth.Lighter(0.05f), 0, 190, 430, 930);
        using var cuff = Shape((8, 680), (40, 804), (94, 934), (126, 922), (76, 800), (44, 684));
        brush.Body(cuff, look.Trim, 3.2f);
    }

    public void Hands() => new Hand(brush, look).Folded(look.Gesture == "作揖" ? 256 : 266, look.Gesture == "作揖" ? 446 : 720);

    private void Sash()
    {
        using var sash = Shape((126, 690), (250, 712), (374, 688), (378, 742), (250, 768), (124, 744));
        brush.Body(sash, look.Trim.Darker(0.3f), 3.6f);
        brush.Stroke(new SKColor(214, 164, 70), 5, new SKPoint(126, 704), new SKPoint(250, 726), new SKPoint(374, 702));
        brush.Stroke(look.Trim.Lighter(0.2f), 12, new SKPoint(346, 740), new SKPoint(358, 806), new SKPoint(350, 872));
        using var jade = Brush.Oval(353, 806, 20, 22);
        brush.Body(jade, new SKColor(122, 178, 146), 3);
        using var hole = Brush.Oval(353, 806, 7, 8);
        brush.Fill(hole, Palette.Ink);
    }

    /// <summary>Cloth with folds, and for some a woven pattern.</summary>
    public void Cloth(SKPath shape, SKColor color, float left, float right, float top, float bottom)
    {
        brush.Body(shape, color, 0, 0.5f);
        brush.Inside(shape, () =>
        {
            if (look.Has("虎皮"))
                Stripes(left, right, top, bottom);
            else if (look.Has("锦袍") || look.Variant(3, 41) == 0 || look.IsWoman)
                Pattern(left, right, top, bottom, look.Trim.Lighter(0.2f).Fade(0.38f));
            for (var i = 0; i < 9; i++)
            {
                float x = brush.Random(left, right), drift = (x - (left + right) / 2) * 0.3f;
                brush.Stroke(color.Darker(0.6f).Fade(0.5f), brush.Random(4, 11), new SKPoint(x - drift, top + brush.Random(0, 80)), new SKPoint(x, (top + bottom) / 2), new SKPoint(x + drift, bottom));
            }
        });
        brush.Outline(shape, 3.8f);
    }

    /// <summary>Small woven clouds in rings.</summary>
    private void Pattern(float left, float right, float top, float bottom, SKColor color)
    {
        var row = 0;
        for (var y = top + 20; y < bottom; y += 44, row++)
        {
            for (var x = left + 12 + row % 2 * 30; x < right; x += 60)
            {
                using var ring = Brush.Oval(x, y, 11, 11);
                brush.Outline(ring, 2.6f, color);
                using var core = Brush.Oval(x, y, 3.6f, 3.6f);
                brush.Fill(core, color);
            }
        }
    }

    private void Stripes(float left, float right, float top, float bottom)
    {
        for (var y = top; y < bottom; y += 34)
        {
            for (var x = left; x < right; x += 74)
                brush.Stroke(new SKColor(58, 36, 28), 13, new SKPoint(x + brush.Random(-8, 8), y), new SKPoint(x + 26, y + 12), new SKPoint(x + 58, y + brush.Random(-4, 8)));
        }
    }
}
