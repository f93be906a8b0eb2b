using SkiaSharp;
using Tools.Paint;

namespace Tools.People;

/// <summary>What a person holds up beside his face, so that the smallest portrait tells who he is. Each thing stands over a hand at 0, 0.</summary>
internal sealed partial class Raised(Brush brush, Look look)
{
    private const float HandX = 412, HandY = 428;

    private static readonly SKColor _bronze = new(122, 134, 92), _gold = new(214, 164, 70), _iron = new(112, 118, 128);

    private readonly Weapons _weapons = new(brush);

    public void Paint()
    {
        // The arm bends at the elbow; a sleeve hangs from it.
        if (look.Armour is not null)
        {
            brush.Limb(new SKPoint(452, 640), new SKPoint(HandX + 4, HandY + 30), 46, 30, look.Has("裸衣") ? look.Skin : look.Metal);
            brush.Stroke(_gold, 8, new SKPoint(HandX - 26, HandY + 64), new SKPoint(HandX + 6, HandY + 70), new SKPoint(HandX + 38, HandY + 62));
        }
        else
        {
            using var sleeve = Brush.Curve(true, new(HandX - 34, HandY + 14), new(HandX + 36, HandY + 12), new(476, 560), new(496, 760), new(430, 830), new(366, 740), new(372, 560));
            brush.Body(sleeve, look.Cloth.Darker(0.06f), 3.8f);
            using var cuff = Brush.Curve(true, new(HandX - 38, HandY + 12), new(HandX, HandY + 4), new(HandX + 40, HandY + 10), new(HandX + 46, HandY + 42), new(HandX, HandY + 48), new(HandX - 42, HandY + 44));
            brush.Body(cuff, look.Trim, 3.2f);
        }
        _weapons.Turned(HandX, HandY - 18, 7, Thing);
        if (look.Raised is not "铁盾")
            new Hand(brush, look).Grip(HandX, HandY);
    }

    private void Thing()
    {
        switch (look.Raised)
        {
            case "羽扇":
                Scaled(0.74f, () => _weapons.FeatherFan(0, -116));
                break;
            case "团扇":
                Scaled(0.76f, () => _weapons.RoundFan(0, -140));
                break;
            case "竹简":
                Slips();
                break;
            case "地图":
                Map();
                break;
            case "兵书":
                Book();
                break;
            case "笏板":
                _weapons.Part(new SKColor(238, 228, 200), new(-17, 30), new(-22, -120), new(0, -146), new(22, -120), new(17, 30));
                break;
            case "持笔":
                Scaled(0.86f, () => _weapons.WritingBrush(0, -130));
                break;
            case "酒壶":
                Scaled(0.86f, () => _weapons.Gourd(0, -74));
                break;
            case "药囊":
                Scaled(1.02f, () => _weapons.Gourd(0, -78));
                break;
            case "龟甲":
                Scaled(0.9f, () => _weapons.Shell(0, -42));
                break;
            case "机巧":
                Wheel();
                break;
            case "酒爵":
                Scaled(0.86f, WineCup);
                break;
            case "香炉":
                Censer();
                break;
            case "连环":
                Rings();
                break;
            case "玉玺":
                Scaled(0.94f, Seal);
                break;
            case "火把":
                Torch();
                break;
            case "令旗":
                Scaled(0.94f, CommandFlag);
                break;
            case "铁盾":
                Shield();
                break;
            case "琵琶":
                _weapons.Turned(0, -34, 46, () => Scaled(0.62f, () => _weapons.Lute(0, 0)));
                break;
            case "莲花":
                Lotus();
                break;
            default:
                ThingOfTales();
                break;
        }
    }

    private void Scaled(float size, Action paint)
    {
        brush.Canvas.Save();
        brush.Canvas.Scale(size);
        paint();
        brush.Canvas.Restore();
    }

    /// <summary>Slips of bamboo on two cords, half rolled up.</summary>
    private void Slips()
    {
        var bamboo = look.Variant(2, 121) == 0 ? new SKColor(206, 170, 100) : new SKColor(178, 150, 92);
        for (var i = 4; i >= 0; i--)
            _weapons.Part(bamboo.Lighter(0.1f), new(-6 + i * 11, -128 + i * 2), new(6 + i * 11, -126 + i * 2), new(6 + i * 11, 10), new(-6 + i * 11, 8));
        using var roll = Brush.Curve(true, new(-44, -126), new(-22, -138), new(0, -126), new(2, -60), new(0, 22), new(-22, 30), new(-44, 22), new(-46, -60));
        brush.Body(roll, bamboo, 3.4f, 0.6f);
        for (var i = 0; i < 4; i++)
            brush.Stroke(Palette.Ink.Fade(0.55f), 2.6f, new SKPoint(-36 + i * 10, -130), new SKPoint(-36 + i * 10, -50), new SKPoint(-36 + i * 10, 24));
        foreach (var y in new[] { -100f, -44f })
            brush.Stroke(new SKColor(164, 42, 34), 7, new SKPoint(-48, y), new SKPoint(-20, y + 5), new SKPoint(50, y + 2));
    }

    private void Map()
    {
        _weapons.Part(Palette.PaperLight, new(-52, -132), new(56, -140), new(60, -8), new(-48, 4));
        brush.Stroke(new SKColor(62, 110, 140), 8, new SKPoint(-46, -96), new SKPoint(-10, -70), new SKPoint(16, -92), new SKPoint(54, -52));
        foreach (var (x, y) in new[] { (-24f, -30f), (8f, -44f), (34f, -112f) })
        {
            using var hill = Brush.Polygon(new(x - 15, y + 10), new(x, y - 14), new(x + 15, y + 10));
            brush.Body(hill, Palette.Malachite, 2.2f);
        }
        _weapons.Bar(-54, -144, 12, 9, new SKColor(120, 70, 44));
    }

    /// <summary>A sewn book, its title on a strip of paper.</summary>
    private void Book()
    {
        _weapons.Part(Palette.PaperLight, new(-46, -142), new(60, -150), new(64, -8), new(-42, 2));
        _weapons.Part(new SKColor(44, 74, 112), new(-56, -136), new(48, -144), new(52, 0), new(-52, 10));
        _weapons.Part(Palette.PaperLight, new(14, -130), new(36, -132), new(38, -50), new(16, -48));
        foreach (var y in new[] { -118f, -86f, -54f, -22f })
            brush.Stroke(Palette.Snow, 4, new SKPoint(-56, y), new SKPoint(-46, y - 1), new SKPoint(-36, y - 2));
        brush.Stroke(Palette.Snow, 4, new SKPoint(-38, -134), new SKPoint(-37, -60), new SKPoint(-35, 8));
        brush.Stroke(Palette.Ink, 6, new SKPoint(25, -120), new SKPoint(26, -90), new SKPoint(27, -60));
    }

    /// <summary>An unfolded letter with its seal.</summary>
    private void Letter()
    {
        _weapons.Part(new SKColor(246, 238, 214), new(-66, -150), new(-20, -158), new(26, -150), new(72, -158), new(66, -12), new(22, -4), new(-22, -12), new(-62, -4));
        foreach (var x in new[] { -22f, 24f })
            brush.Stroke(new SKColor(178, 158, 122), 4, new SKPoint(x + 2, -150), new SKPoint(x + 1, -80), new SKPoint(x, -10));
        Lines(Palette.Ink.Fade(0.8f), -46, 46, 23, -136, -34);
        _weapons.Part(new SKColor(190, 40, 34), new(-12, -50), new(12, -50), new(12, -26), new(-12, -26));
    }

    /// <summary>Columns of writing, too small to be read.</summary>
    private void Lines(SKColor ink, float left, float right, float apart, float top, float foot)
    {
        for (var x = left; x <= right; x += apart)
        {
            for (var y = top; y < foot; y += 17)
                Lettering.Scribble(brush, x, y, 17, ink);
        }
    }

    private void Lotus()
    {
        brush.Stroke(new SKColor(88, 124, 74), 11, new SKPoint(4, 60), new SKPoint(-4, -20), new SKPoint(0, -90));
        foreach (var i in new[] { -3, 3, -2, 2, -1, 1, 0 })
        {
            _weapons.Turned(0, -78, i * 24, () =>
            {
                using var petal = Brush.Curve(true, new(0, 4), new(-17, -30), new(-10, -62), new(0, -80 + Math.Abs(i) * 4), new(10, -62), new(17, -30));
                brush.Body(petal, Palette.Mix(new SKColor(252, 226, 222), new SKColor(232, 120, 140), Math.Abs(i) * 0.25f), 2.8f, 0.25f);
            });
        }
    }

    private void Wheel()
    {
        for (var i = 0; i < 10; i++)
            _weapons.Turned(0, -74, i * 36, () => _weapons.Part(new SKColor(150, 104, 60), new(-10, -48), new(-8, -70), new(8, -70), new(10, -48)));
        using var rim = Brush.Oval(0, -74, 54, 54);
        brush.Body(rim, new SKColor(168, 118, 68), 3.6f);
        using var hole = Brush.Oval(0, -74, 33, 33);
        brush.Body(hole, new SKColor(84, 58, 44), 3);
        for (var i = 0; i < 3; i++)
            _weapons.Turned(0, -74, i * 60, () => _weapons.Bar(0, -36, 36, 6, new SKColor(168, 118, 68)));
        using var hub = Brush.Oval(0, -74, 13, 13);
        brush.Body(hub, _gold, 2.8f);
    }

    /// <summary>The bronze cup on three legs, from which heroes were named over plum wine.</summary>
    private void WineCup()
    {
        foreach (var (x, lean) in new[] { (-26f, -16f), (0f, 0f), (26f, 16f) })
            _weapons.Part(_bronze.Darker(0.2f), new(x - 8, -56), new(x + 8, -56), new(x + lean + 4, 2), new(x + lean - 4, 2));
        foreach (var x in new[] { -18f, 16f })
        {
            _weapons.Bar(x, -146, -110, 4, _bronze);
            using var cap = Brush.Oval(x, -148, 9, 8);
            brush.Body(cap, _gold, 2.6f);
        }
        using var cup = Brush.Curve(true, new(-78, -134), new(-40, -112), new(0, -108), new(44, -114), new(72, -140), new(46, -90), new(36, -58), new(0, -42), new(-36, -58), new(-44, -88));
        brush.Body(cup, _bronze, 3.6f, 0.6f);
        brush.Stroke(_gold, 7, new SKPoint(-42, -88), new SKPoint(0, -80), new SKPoint(42, -88));
        brush.Stroke(_gold.Darker(0.2f), 5, new SKPoint(-36, -68), new SKPoint(0, -60), new SKPoint(36, -68));
    }

    /// <summary>Incense whose scent stays where he sat.</summary>
    private void Censer()
    {
        foreach (var drift in new[] { -1f, 0.3f, 1.2f })
        {
            using var smoke = Brush.Curve(false, new(drift * 8, -118), new(drift * 8 + 26, -160), new(drift * 12 - 22, -212), new(drift * 16 + 18, -262), new(drift * 18 - 10, -312));
            brush.Outline(smoke, 9, Palette.Snow.Fade(0.4f));
            brush.Outline(smoke, 3.6f, Palette.Snow.Fade(0.85f));
        }
        using var lid = Brush.Curve(true, new(-44, -70), new(-34, -98), new(-18, -92), new(0, -130), new(18, -94), new(34, -102), new(44, -70));
        brush.Body(lid, _gold, 3.4f);
        using var bowl = Brush.Curve(true, new(-50, -72), new(0, -66), new(50, -72), new(36, -34), new(0, -22), new(-36, -34));
        brush.Body(bowl, _bronze, 3.4f);
        foreach (var x in new[] { -22f, 0f, 22f })
        {
            using var vent = Brush.Oval(x, -82, 4.5f, 6);
            brush.Fill(vent, Palette.Ink);
        }
        _weapons.Bar(0, -26, 6, 9, _bronze);
    }

    /// <summary>Linked iron: the trick that bound a fleet together.</summary>
    private void Rings()
    {
        foreach (var (x, y, from) in new[] { (0f, -38f, 200f), (14f, -92f, 20f), (-6f, -146f, 200f) })
        {
            using var ring = Brush.Oval(x, y, 34, 36);
            brush.Outline(ring, 18, Palette.Ink);
            brush.Outline(ring, 12, _iron);
            brush.Outline(ring, 4, _iron.Lighter(0.6f));
        }
        // Where one ring passes over the next.
        foreach (var (x, y) in new[] { (30f, -58f), (-16f, -118f) })
        {
            brush.Stroke(Palette.Ink, 20, new SKPoint(x - 10, y - 22), new SKPoint(x, y), new SKPoint(x - 2, y + 22));
            brush.Stroke(_iron.Lighter(0.15f), 13, new SKPoint(x - 9, y - 20), new SKPoint(x, y), new SKPoint(x - 2, y + 20));
        }
    }

    /// <summary>The seal of the realm, one corner mended with gold.</summary>
    private void Seal()
    {
        var jade = new SKColor(172, 208, 178);
        using var dragon = Brush.Curve(true, new(-30, -78), new(-40, -112), new(-16, -132), new(6, -116), new(30, -136), new(44, -112), new(32, -78));
        brush.Body(dragon, jade.Darker(0.15f), 3.4f);
        using var coil = Brush.Oval(2, -98, 11, 9);
        brush.Body(coil, jade.Darker(0.5f), 2.6f);
        _weapons.Part(jade, new(-58, -78), new(58, -82), new(58, -14), new(-58, -10));
        _weapons.Part(_gold, new(30, -48), new(58, -60), new(58, -14), new(28, -13));
        brush.Stroke(new SKColor(190, 44, 38), 9, new SKPoint(-40, -96), new SKPoint(-62, -60), new SKPoint(-66, 10), new SKPoint(-58, 50));
    }

    private void Torch()
    {
        using var glow = Brush.Oval(0, -130, 82, 90);
        brush.Soft(glow, new SKColor(255, 176, 70, 150), 26);
        _weapons.Bar(0, -84, 60, 9, new SKColor(104, 66, 44));
        foreach (var (size, color) in new[] { (1f, new SKColor(206, 58, 30)), (0.72f, new SKColor(242, 140, 44)), (0.42f, new SKColor(255, 232, 150)) })
        {
            (float X, float Y)[] points = [(-30, -90), (-46, -128), (-26, -152), (-30, -186), (-2, -168), (10, -214), (30, -166), (48, -170), (44, -120), (28, -88), (0, -78)];
            using var flame = Brush.Curve(true, [.. points.Select(p => new SKPoint(p.X * size, -84 + (p.Y + 84) * size))]);
            brush.Fill(flame, color);
            if (size == 1)
                brush.Outline(flame, 3);
        }
        _weapons.Part(new SKColor(84, 54, 44), new(-17, -94), new(17, -94), new(12, -66), new(-12, -66));
    }

    private void CommandFlag()
    {
        _weapons.Bar(-28, -196, 50, 6, new SKColor(110, 66, 44));
        using var cloth = Brush.Curve(true, new(-24, -184), new(20, -170), new(76, -122), new(30, -100), new(-24, -66));
        brush.Body(cloth, new SKColor(190, 44, 36), 3.6f);
        brush.Stroke(_gold, 6, new SKPoint(-20, -176), new SKPoint(22, -162), new SKPoint(66, -122));
        using (var sun = Brush.Oval(6, -124, 17, 18))
            brush.Body(sun, _gold, 2.8f);
        using var tip = Brush.Oval(-28, -200, 9, 11);
        brush.Body(tip, _gold, 2.8f);
    }

    /// <summary>A wall of iron with a boss of gold.</summary>
    private void Shield()
    {
        using var board = Brush.Oval(8, 0, 104, 108);
        brush.Body(board, _iron.Darker(0.1f), 5, 0.6f);
        foreach (var (radius, width) in new[] { (96f, 13f), (58f, 7f) })
        {
            using var ring = Brush.Oval(8, 0, radius, radius * 1.04f);
            brush.Outline(ring, width + 5);
            brush.Outline(ring, width, _gold);
        }
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            using var stud = Brush.Oval(8 + sin * 77, cos * 80, 6.5f, 6.5f);
            brush.Body(stud, _gold.Lighter(0.3f), 2.4f);
        }
        using var boss = Brush.Oval(8, 0, 32, 33);
        brush.Body(boss, _gold, 4, 0.6f);
    }
}
