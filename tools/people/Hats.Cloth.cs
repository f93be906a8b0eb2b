using SkiaSharp;
using Tools.Paint;

namespace Tools.People;

// Cloth wound round the head or sewn into a soft cap.
public sealed partial class Hats
{
    private void Scarf(SKColor color, bool tail)
    {
        hair.Sides();
        using var scarf = head.Shape((146, 206), (146, 140), (182, 84), (244, 62), (308, 80), (344, 130), (350, 194), (312, 176), (258, 168), (196, 184));
        brush.Body(scarf, color, 3.8f);
        brush.Inside(scarf, () =>
        {
            for (var i = 0; i < 6; i++)
                head.Line(color.Darker(0.5f).Fade(0.7f), 4.4f, (142, 200 - i * 17), (236, 166 - i * 17), (354, 186 - i * 20));
        });
        using var band = head.Shape((143, 206), (194, 180), (258, 166), (316, 172), (353, 194), (351, 212), (314, 190), (258, 184), (198, 198), (146, 224));
        brush.Body(band, color.Darker(0.22f), 3.2f);
        if (tail)
        {
            // Two ends hang from the knot, broader below.
            using (var far = head.Shape((150, 168), (118, 170), (84, 196), (72, 222), (104, 226), (132, 200), (152, 190)))
                brush.Body(far, color.Darker(0.12f), 3.4f);
            using (var near = head.Shape((152, 176), (130, 196), (112, 238), (108, 272), (138, 264), (150, 230), (160, 196)))
                brush.Body(near, color, 3.4f);
            using var knot = head.Shape((140, 164), (160, 166), (162, 190), (142, 192), (132, 178));
            brush.Body(knot, color.Lighter(0.06f), 3.4f);
        }
        if (look.Hat == "绿巾")
        {
            using var jade = Brush.Oval(head.P(286, 180).X, 178, 10, 11);
            brush.Body(jade, _gold, 2.6f);
        }
    }

    /// <summary>A cloth of one colour, as each man winds it: over all the hair, round the brow only, or knotted in front.</summary>
    private void Wrapped(SKColor color)
    {
        switch (look.InTurn(6))
        {
            case 0:
                Scarf(color, true);
                break;
            case 1:
                hair.Cap();
                using (var wrap = Brush.Curve(true, new(208, 112), new(200, 78), new(218, 46), new(250, 38), new(284, 48), new(298, 80), new(290, 112), new(250, 120)))
                    brush.Body(wrap, color, 3.4f);
                foreach (var y in new[] { 66f, 88f })
                    brush.Stroke(color.Darker(0.5f), 5, new SKPoint(206, y + 10), new SKPoint(250, y), new SKPoint(292, y + 6));
                BrowCloth(color);
                foreach (var drift in new[] { 0f, 12f })
                    brush.Stroke(color.Darker(0.12f), 15, head.P(158, 196), head.P(116 + drift, 226), head.P(100 + drift * 2, 300));
                break;
            case 2:
                Scarf(color, false);
                foreach (var side in new[] { -1f, 1f })
                {
                    using var ear = head.Shape((270, 152), (270 + side * 22, 116), (270 + side * 46, 118), (270 + side * 34, 146));
                    brush.Body(ear, color.Lighter(0.06f), 3.2f);
                }
                using (var knot = Brush.Oval(head.P(270, 180).X, 151, 12, 11))
                    brush.Body(knot, color, 3);
                break;
            case 3:
                // A strip with a spell stands upright in the band.
                Scarf(color.Darker(0.08f), true);
                using (var spell = head.Shape((270, 186), (266, 110), (264, 92), (284, 90), (302, 92), (300, 112), (300, 186), (284, 190)))
                    brush.Body(spell, new SKColor(242, 214, 132), 3);
                foreach (var y in new[] { 108f, 130f, 152f })
                    head.Line(new SKColor(176, 36, 30), 6, (272, y), (284, y + 9), (296, y - 2));
                break;
            case 4:
                hair.Cap();
                BrowCloth(color);
                // The ends stand up over the knot like a cock's comb.
                foreach (var i in new[] { -2, 2, -1, 1, 0 })
                {
                    new Weapons(brush).Turned(250, 106, i * 27, () =>
                    {
                        using var fold = Brush.Curve(true, new(-10, 6), new(-21, -36), new(-12, -64), new(4, -70), new(19, -54), new(17, -24), new(10, 6));
                        brush.Body(fold, color.Darker(Math.Abs(i) * 0.07f), 3.4f);
                        brush.Stroke(color.Darker(0.5f), 4, new SKPoint(0, 0), new SKPoint(-4, -28), new SKPoint(0, -54));
                    });
                }
                brush.Stroke(color.Darker(0.45f), 12, new SKPoint(208, 104), new SKPoint(250, 112), new SKPoint(290, 102));
                break;
            default:
                hair.Sides();
                using (var bag = head.Shape((150, 196), (152, 136), (176, 92), (206, 60), (190, 22), (236, 30), (266, 18), (268, 58), (318, 86), (346, 136), (348, 190), (258, 168)))
                    brush.Body(bag, color, 3.8f);
                head.Line(color.Darker(0.5f), 4, (206, 62), (236, 70), (268, 60));
                head.Line(color.Darker(0.5f).Fade(0.7f), 4, (214, 72), (196, 110), (184, 170));
                head.Line(color.Darker(0.5f).Fade(0.7f), 4, (258, 68), (290, 110), (310, 166));
                BrowCloth(color.Darker(0.2f));
                break;
        }
    }

    private void BrowCloth(SKColor color)
    {
        using var cloth = head.Shape((148, 216), (152, 184), (200, 160), (260, 150), (322, 158), (346, 180), (346, 206), (314, 188), (258, 180), (198, 194));
        brush.Body(cloth, color, 3.4f);
        head.Line(color.Darker(0.5f).Fade(0.7f), 3.4f, (152, 200), (230, 168), (344, 186));
    }

    /// <summary>The soft ribbed cap of a strategist.</summary>
    private void SilkCap()
    {
        hair.Sides();
        var form = look.InTurn(3);
        var color = _dye;
        if (form == 1)
        {
            foreach (var x in new[] { 0f, 18f })
                brush.Stroke(color.Darker(0.2f), 19, new SKPoint(160 + x, 170), new SKPoint(122 + x, 230), new SKPoint(134 + x, 300), new SKPoint(112 + x, 380));
        }
        using var cap = form switch
        {
            0 => head.Shape((148, 190), (154, 104), (176, 46), (236, 58), (266, 58), (322, 40), (342, 100), (348, 186), (312, 168), (256, 160), (196, 174)),
            1 => head.Shape((148, 190), (148, 116), (150, 62), (200, 44), (262, 62), (318, 94), (344, 134), (348, 186), (312, 168), (256, 160), (196, 174)),
            _ => head.Shape((148, 190), (150, 112), (150, 52), (176, 54), (208, 78), (234, 42), (254, 28), (276, 42), (300, 74), (328, 50), (348, 50), (344, 112), (348, 186), (312, 168), (256, 160), (196, 174)),
        };
        brush.Body(cap, color, 3.8f);
        brush.Inside(cap, () =>
        {
            for (var i = -3; i <= 3; i++)
                head.Line(color.Darker(0.55f).Fade(0.8f), 5, (250 + i * 25, 40), (250 + i * 29, 110), (250 + i * 31, 186));
        });
        using var band = head.Shape((144, 192), (194, 170), (256, 156), (316, 164), (352, 184), (351, 208), (314, 188), (256, 180), (198, 194), (146, 216));
        brush.Body(band, color.Darker(0.3f), 3.2f);
        using var jade = Brush.Oval(head.P(284, 180).X, 172, 11, 12);
        brush.Body(jade, new SKColor(112, 178, 144), 2.6f);
    }

    /// <summary>Plain cloth wound round the knot, for scholars without an office.</summary>
    private void WoundCloth()
    {
        hair.Cap();
        var color = _dye;
        using var wrap = Brush.Curve(true, new(192, 124), new(196, 74), new(220, 38), new(258, 30), new(292, 48), new(306, 88), new(302, 122), new(250, 134));
        brush.Body(wrap, color, 3.8f);
        for (var i = 0; i < 3; i++)
            brush.Stroke(color.Darker(0.5f), 4.4f, new SKPoint(196, 112 - i * 22), new SKPoint(250, 118 - i * 24), new SKPoint(302, 102 - i * 18));
    }

    /// <summary>A small black cap over the knot, held by a pin; the hair is seen.</summary>
    private void SmallCap()
    {
        using var cap = Brush.Curve(true, new(208, 116), new(204, 72), new(222, 44), new(262, 40), new(292, 66), new(298, 112), new(252, 120));
        brush.Body(cap, _dye, 3.6f);
        for (var i = 0; i < 3; i++)
            brush.Stroke(_gold.Darker(0.1f), 4, new SKPoint(226 + i * 20, 48), new SKPoint(232 + i * 19, 80), new SKPoint(228 + i * 21, 114));
        brush.Stroke(new SKColor(126, 176, 148), 7, new SKPoint(172, 92), new SKPoint(252, 86), new SKPoint(330, 78));
    }

    /// <summary>Folded cloth with two ends that hang down behind.</summary>
    private void SoftCap()
    {
        hair.Sides();
        var color = _dye;
        foreach (var x in new[] { 0f, 16f })
            brush.Stroke(color.Darker(0.15f), 20, new SKPoint(166 + x, 170), new SKPoint(132 + x, 230), new SKPoint(142 + x, 300), new SKPoint(124 + x, 372));
        using var cap = head.Shape((148, 196), (150, 124), (178, 78), (222, 66), (248, 84), (288, 62), (328, 86), (346, 136), (349, 188), (312, 170), (256, 162), (196, 178));
        brush.Body(cap, color, 3.8f);
        head.Line(color.Darker(0.6f), 5, (248, 84), (240, 120), (246, 164));
        head.Line(color.Darker(0.5f).Fade(0.8f), 4, (168, 100), (190, 130), (186, 176));
        head.Line(color.Darker(0.5f).Fade(0.8f), 4, (318, 92), (310, 126), (320, 168));
        using var band = head.Shape((145, 200), (194, 176), (256, 162), (318, 168), (351, 190), (350, 208), (314, 188), (256, 180), (198, 194), (147, 218));
        brush.Body(band, color.Darker(0.3f), 3.2f);
    }
}
