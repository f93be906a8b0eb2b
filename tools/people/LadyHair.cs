using SkiaSharp;
using Tools.Paint;

namespace Tools.People;

/// <summary>How women wear their hair: parted or with a fringe, locks before the ears, and above it knots, loops and pins.</summary>
internal sealed class LadyHair(Brush brush, Look look, Head head)
{
    private static readonly SKColor _gold = new(214, 164, 70);

    private static readonly SKColor _coral = new(226, 70, 84);

    private bool IsWarrior => look.Armour is not null;

    /// <summary>Matrons pin up all their hair, others let it fall on the back; warriors bind it to a tail.</summary>
    private bool IsPinnedUp => look.Hat is "堕马髻" or "灵蛇髻" or "飞仙髻" || look.Has("老");

    public void Behind()
    {
        if (look.Hat == "飞仙髻")
            Loops();
        if (IsWarrior && look.Hat is not "披发")
        {
            Tail(brush, look);
            return;
        }
        if (IsPinnedUp)
        {
            using var nape = head.Shape((160, 200), (240, 130), (336, 200), (334, 262), (320, 300), (200, 312), (166, 270));
            brush.Body(nape, look.Hair);
            return;
        }
        using var mass = head.Shape((156, 170), (200, 108), (300, 108), (340, 170), (346, 250), (342, 340), (352, 460), (306, 520), (200, 520), (136, 460), (146, 320));
        brush.Body(mass, look.Hair);
        brush.Inside(mass, () =>
        {
            for (var i = 0; i < 80; i++)
            {
                var x = brush.Random(138, 350);
                Strand(x, 160, x - 4, 260, x + 4, 360, x + brush.Random(-8, 8), 520, brush.Random(1.5f, 3.5f));
            }
        });
    }

    public void Paint()
    {
        Cap();
        switch (look.Hat)
        {
            case "步摇":
                Wings();
                Pins();
                break;
            case "双髻":
                TwoBuns(brush, look);
                Hats.Flower(brush, 160, 112, 12, _coral);
                break;
            case "堕马髻":
                FallenKnot();
                break;
            case "灵蛇髻":
                Coils();
                break;
            case "飞仙髻":
                Crest();
                break;
            case "木簪":
                Knot(248, 82, 32, 27);
                brush.Stroke(new SKColor(122, 82, 50), 9, new SKPoint(190, 94), new SKPoint(250, 82), new SKPoint(318, 66));
                break;
            case "高髻":
                HighKnot();
                break;
            default:
                Knot(252, 86, 26, 22);
                break;
        }
        if (IsWarrior)
            Band();
        else
            Earring();
        Locks();
    }

    private void Strand(float x1, float y1, float x2, float y2, float x3, float y3, float x4, float y4, float width) =>
        brush.Strand(Palette.Mix(look.Hair.Darker(0.35f), look.Hair.Lighter(0.3f), brush.Random(0, 1)).Fade(0.6f), width, head.P(x1, y1), head.P(x2, y2), head.P(x3, y3), head.P(x4, y4));

    /// <summary>The hair on the head, parted in the middle, swept to one side or cut to a fringe.</summary>
    private void Cap()
    {
        var parting = IsWarrior ? 1 : look.Variant(3, 91);
        (float X, float Y)[] line = parting switch
        {
            0 => [(327, 214), (322, 192), (304, 170), (278, 148), (246, 164), (222, 186), (210, 214)],
            1 => [(328, 212), (322, 180), (306, 154), (276, 172), (240, 182), (216, 196), (208, 216)],
            _ => [(328, 214), (325, 192), (304, 191), (270, 194), (236, 198), (214, 204), (208, 220)],
        };
        using var cap = head.Shape([(160, 262), (153, 200), (164, 148), (200, 108), (250, 97), (300, 108), (331, 146), (339, 184), (336, 226), .. line, (205, 242), (196, 252), (190, 232), (180, 240), (178, 284), (168, 280)]);
        brush.Body(cap, look.Hair, 3, 0.35f);
        brush.Inside(cap, () =>
        {
            var (px, py) = parting switch { 0 => (278f, 150f), 1 => (306f, 156f), _ => (252f, 110f) };
            for (var i = 0; i < 130; i++)
            {
                float t = brush.Random(0, 1), x = 160 + t * 176;
                if (parting == 2 && i % 2 == 0)
                    Strand(px + (x - px) * 0.3f, 112, px + (x - px) * 0.7f, 134, x, 160, x, 208, brush.Random(1.3f, 3));
                else
                    Strand(px + brush.Random(-3, 3), py - brush.Random(0, 40), px + (x - px) * 0.5f, py - 30 + t * 6, x, 168, x + (x < px ? -6 : 5), 236, brush.Random(1.3f, 3));
            }
            using var shine = head.Shape((190, 150), (230, 122), (290, 122), (316, 146), (284, 138), (226, 140));
            brush.Soft(shine, new SKColor(255, 240, 220).Fade(0.2f), 6);
        });
    }

    /// <summary>Two thin locks before the ears.</summary>
    private void Locks()
    {
        for (var i = 0; i < 14; i++)
        {
            var t = i / 13f;
            Strand(202 + t * 8, 196, 196 + t * 10, 250, 202 + t * 6, 300, 194 + t * 8, 336 + t * 26, 3.4f);
            if (i % 2 == 0)
                Strand(329 + t * 5, 196, 331 + t * 4, 240, 327 + t * 4, 276, 330 + t * 2, 306 + t * 18, 2.8f);
        }
    }

    private void Knot(float x, float y, float wide, float high)
    {
        using var knot = Brush.Oval(x, y, wide, high);
        brush.Body(knot, look.Hair);
        brush.Inside(knot, () =>
        {
            for (var i = 0; i < 16; i++)
                brush.Strand(look.Hair.Lighter(brush.Random(0.1f, 0.45f)).Fade(0.6f), 2.2f, new SKPoint(x - wide + i * wide / 8, y + high), new SKPoint(x - wide * 1.1f + i * wide / 7, y), new SKPoint(x - wide * 0.6f + i * wide / 14, y - high), new SKPoint(x + i * 2, y - high * 0.8f));
        });
    }

    private void HighKnot()
    {
        Knot(248, 56, 46, 50);
        using var comb = Brush.Curve(true, new(206, 114), new(212, 88), new(252, 76), new(294, 86), new(298, 110), new(252, 104));
        brush.Body(comb, _gold, 2.8f);
        using var jewel = Brush.Oval(256, 92, 7, 7);
        brush.Body(jewel, look.Variant(2, 92) == 0 ? new SKColor(186, 36, 48) : new SKColor(44, 130, 104), 2);
        Hats.Flower(brush, look.Variant(2, 93) == 0 ? 200 : 302, 112, 14, look.Trim.Red > 170 ? look.Trim : _coral);
    }

    private void Wings()
    {
        foreach (var side in new[] { -1f, 1f })
        {
            using var wing = Brush.Curve(true, new(250 + side * 8, 100), new(250 + side * 20, 46), new(250 + side * 66, 16), new(250 + side * 108, 44), new(250 + side * 84, 108));
            brush.Body(wing, look.Hair);
            for (var i = 0; i < 14; i++)
                brush.Strand(look.Hair.Lighter(brush.Random(0.1f, 0.4f)).Fade(0.6f), 2, new SKPoint(250 + side * 22, 98), new SKPoint(250 + side * (28 + i * 2), 60 - i), new SKPoint(250 + side * (60 + i), 32 + i * 2), new SKPoint(250 + side * (90 - i), 66 + i * 2));
        }
    }

    private void Pins()
    {
        using var crown = Brush.Curve(true, new(212, 108), new(228, 82), new(252, 52), new(278, 80), new(294, 106), new(252, 114));
        brush.Body(crown, _gold, 3);
        using var jewel = Brush.Oval(253, 90, 8, 10);
        brush.Body(jewel, new SKColor(190, 32, 54), 2.2f);
        Beads(172, 118, 9);
        Beads(344, 118, 7);
        Hats.Flower(brush, 198, 104, 14, new SKColor(236, 112, 132));
    }

    private void Beads(float x, float y, int count)
    {
        for (var i = 0; i < count; i++)
        {
            using var bead = Brush.Oval(x + MathF.Sin(i * 0.7f) * 2, y + i * 12, 4, 4.8f);
            brush.Body(bead, i % 3 == 2 ? _coral : _gold.Lighter(0.2f), 1.6f);
        }
    }

    /// <summary>A heavy knot that hangs to one side, as if its wearer had just come from the saddle.</summary>
    private void FallenKnot()
    {
        Knot(186, 98, 56, 42);
        Knot(232, 78, 38, 30);
        brush.Stroke(_gold, 8, new SKPoint(150, 58), new SKPoint(204, 84), new SKPoint(262, 108));
        Hats.Flower(brush, 232, 112, 17, look.Variant(2, 94) == 0 ? new SKColor(244, 232, 214) : _coral);
        Beads(142, 70, 6);
    }

    /// <summary>Coils that rise like a snake.</summary>
    private void Coils()
    {
        foreach (var (x, y, wide, high) in new[] { (252f, 88f, 58f, 24f), (266f, 60f, 46f, 23f), (246f, 32f, 36f, 21f), (262f, 10f, 23f, 15f) })
            Knot(x, y, wide, high);
        brush.Stroke(_gold, 8, new SKPoint(186, 64), new SKPoint(254, 58), new SKPoint(336, 38));
        using var pearl = Brush.Oval(336, 38, 8, 8);
        brush.Body(pearl, Palette.Snow, 2);
        Beads(336, 52, 5);
        Hats.Flower(brush, 210, 100, 13, _coral);
    }

    /// <summary>Two open rings of hair high over the head, as on those who dance or fly.</summary>
    private void Loops()
    {
        foreach (var (x, lean) in new[] { (204f, -18f), (300f, 18f) })
        {
            using var ring = Brush.Curve(true, new(x - lean * 0.6f, 110), new(x - 34 + lean, 50), new(x + lean * 1.4f, 4), new(x + 34 + lean, 48));
            brush.Outline(ring, 27, Palette.Ink);
            brush.Outline(ring, 21, look.Hair);
            brush.Outline(ring, 5, look.Hair.Lighter(0.3f).Fade(0.5f));
        }
    }

    private void Crest()
    {
        using var crest = Brush.Curve(true, new(208, 110), new(204, 84), new(226, 92), new(236, 62), new(252, 84), new(268, 60), new(278, 90), new(300, 80), new(296, 108), new(252, 102));
        brush.Body(crest, _gold.Lighter(0.1f), 2.8f);
        using var jewel = Brush.Oval(253, 92, 7, 8);
        brush.Body(jewel, new SKColor(44, 130, 150), 2);
        Beads(196, 110, 4);
        Beads(314, 106, 4);
    }

    public static void TwoBuns(Brush brush, Look look)
    {
        // Coiled, and with ribbons: smooth balls would look like a mouse's ears.
        foreach (var (x, side, r) in new[] { (172f, -1, 34f), (328f, 1, 29f) })
        {
            foreach (var drift in new[] { 4f, 20f })
                brush.Stroke(look.Trim.Lighter(0.1f), 11, new SKPoint(x, 140), new SKPoint(x + side * (r + drift * 0.5f), 176), new SKPoint(x + side * (r - 8 + drift), 240));
            using var bun = Brush.Oval(x, 118, r, r * 1.08f);
            brush.Body(bun, look.Hair);
            foreach (var turn in new[] { 0.72f, 0.38f })
            {
                using var coil = Brush.Oval(x - side * r * (1 - turn) * 0.3f, 118 + r * (1 - turn) * 0.35f, r * turn, r * turn);
                brush.Outline(coil, 2.6f, look.Hair.Lighter(0.28f));
            }
        }
    }

    /// <summary>A warrior's hair, bound high and blown to the side.</summary>
    public static void Tail(Brush brush, Look look)
    {
        using var tail = Brush.Curve(true, new(236, 84), new(190, 58), new(130, 84), new(96, 160), new(92, 260), new(66, 340), new(118, 320), new(144, 240), new(160, 170), new(206, 122));
        brush.Body(tail, look.Hair, 3.2f);
        brush.Inside(tail, () =>
        {
            for (var i = 0; i < 40; i++)
            {
                var d = brush.Random(-22, 26);
                brush.Strand(look.Hair.Lighter(brush.Random(0.05f, 0.4f)).Fade(0.6f), brush.Random(1.6f, 3.4f), new SKPoint(230, 92 + d * 0.3f), new SKPoint(140 + d, 70 + d), new SKPoint(112 + d, 200), new SKPoint(84 + d, 330));
            }
        });
        using var tie = Brush.Oval(222, 92, 11, 17);
        brush.Body(tie, look.Trim.Lighter(0.1f), 2.6f);
    }

    private void Band()
    {
        using var band = head.Shape((150, 206), (196, 180), (262, 168), (320, 174), (343, 190), (341, 206), (314, 188), (262, 182), (200, 194), (152, 222));
        brush.Body(band, look.Cloth, 3);
        if (look.Variant(2, 95) == 0)
        {
            using var jewel = Brush.Oval(head.P(284, 0).X, 177, 9, 9);
            brush.Body(jewel, _gold, 2.4f);
            return;
        }
        using var phoenix = head.Shape((284, 196), (262, 178), (246, 150), (270, 164), (284, 128), (298, 162), (322, 148), (306, 178));
        brush.Body(phoenix, look.Armour == "银甲" ? new SKColor(214, 220, 226) : _gold, 2.6f);
    }

    private void Earring()
    {
        for (var i = 0; i < 3; i++)
        {
            using var bead = Brush.Oval(head.P(190, 0).X, 286 + i * 11, 4.4f, 5.4f);
            brush.Body(bead, i == 2 ? new SKColor(60, 150, 120) : _gold, 1.7f);
        }
    }
}
