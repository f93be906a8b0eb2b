using SkiaSharp;
using Tools.Paint;

namespace Tools.Marks;

// Towns that are known by something: the sheet of the cities names their pictures.
public sealed partial class Towns
{
    private static readonly SKColor _earth = new(190, 150, 98), _rock = new(136, 134, 126), _water = new(92, 146, 164), _wood = new(132, 90, 58);

    private static readonly (string Name, int Width, int Height, Action<Towns> Paint)[] _own =
    [
        ("Terraces", 74, 66, t => t.Terraces()),
        ("Bridge", 74, 66, t => t.Bridge()),
        ("GreatWall", 74, 58, t => t.GreatWall()),
        ("Masts", 68, 62, t => t.Masts()),
        ("Brocade", 68, 58, t => t.Brocade()),
        ("StoneCity", 68, 62, t => t.StoneCity()),
        ("Moat", 71, 58, t => t.Moat()),
        ("Palace", 66, 60, t => t.Palace()),
        ("Peak", 52, 62, t => t.Peak()),
        ("Towers", 62, 58, t => t.Towers()),
        ("Canal", 66, 52, t => t.Canal()),
        ("Palms", 66, 52, t => t.Palms()),
        ("Desert", 60, 48, t => t.Desert()),
        ("WhiteGate", 64, 56, t => t.WhiteGate()),
        ("Palisade", 60, 54, t => t.Palisade()),
        ("DrumTower", 54, 56, t => t.DrumTower()),
        ("Altar", 60, 60, t => t.Altar()),
    ];

    /// <summary>Three high terraces with bridges between them, a bronze bird on the middle one.</summary>
    private void Terraces()
    {
        foreach (var (x, high, half) in new[] { (-128f, 116f, 44f), (128f, 116f, 44f), (0f, 150f, 58f) })
        {
            Block(x, high, half * 1.24f, half, _earth.Lighter(0.1f));
            _buildings.Hall(x, -high, half * 0.9f, 44, x == 0 ? 2 : 1, x == 0 ? _gold : _tiles);
        }
        foreach (var side in new[] { -1f, 1f })
        {
            using var way = Brush.Curve(false, new(side * 56, -132), new(side * 74, -140), new(side * 92, -112));
            brush.Outline(way, 13);
            brush.Outline(way, 7, _wood.Lighter(0.2f));
        }
        using (var bird = Brush.Curve(true, new(-30, -268), new(-10, -252), new(2, -276), new(12, -254), new(32, -272), new(16, -236), new(-12, -236)))
            brush.Body(bird, Palette.Bronze.Lighter(0.2f), 5);
        _buildings.Wall(-196, 196, 42);
        _buildings.Gate(0, 34);
    }

    /// <summary>The old capital behind its river, with towers on both sides of the palace.</summary>
    private void Bridge()
    {
        _buildings.Hall(-150, -62, 32, 58, 3, _tiles);
        _buildings.Hall(150, -62, 32, 58, 3, _tiles);
        _buildings.Hall(0, -90, 104, 58, 3, _gold);
        _buildings.Wall(-190, 190, 66);
        _buildings.Gate(0, 50);
        Water(-206, 206, -26, 14);
        foreach (var x in new[] { -46f, 46f })
        {
            using var pier = Brush.Polygon(new(x - 8, -8), new(x + 8, -8), new(x + 10, 16), new(x - 10, 16));
            brush.Body(pier, _rock, 4);
        }
        using var arch = Brush.Curve(false, new(-100, 4), new(-50, -22), new(0, -32), new(50, -22), new(100, 4));
        brush.Outline(arch, 24);
        brush.Outline(arch, 16, _rock.Lighter(0.45f));
    }

    private void GreatWall()
    {
        _buildings.Hall(0, -84, 80, 50, 2, _gold);
        _buildings.Hall(-92, -74, 48, 44, 1, _green);
        _buildings.Hall(92, -74, 48, 44, 1, _green);
        _buildings.Wall(-200, 200, 76);
        foreach (var x in new[] { -178f, 178f })
        {
            Block(x, 104, 34, 28, _rock.Lighter(0.15f));
            _buildings.Hall(x, -104, 36, 40, 2, _tiles);
        }
        foreach (var x in new[] { -58f, 0f, 58f })
            _buildings.Gate(x, x == 0 ? 54 : 42);
        _buildings.Hall(0, -74, 74, 34, 1, _tiles);
    }

    /// <summary>A harbour: masts stand before the wall like a wood.</summary>
    private void Masts()
    {
        _buildings.Hall(0, -66, 64, 50, 2, _tiles);
        _buildings.Wall(-150, 150, 62);
        Water(-190, 190, -34, 14);
        foreach (var (x, size) in new[] { (-118f, 0.9f), (118f, 0.9f), (0f, 1.15f) })
            Junk(x, 4, size);
    }

    /// <summary>Silk in all colours dries in the wind.</summary>
    private void Brocade()
    {
        _buildings.Hall(-122, -44, 50, 46, 1, _green);
        _buildings.Hall(122, -44, 50, 46, 1, _green);
        _buildings.Hall(0, -66, 92, 54, 3, _green.Darker(0.1f));
        SKColor[] silks = [new(206, 54, 44), new(232, 176, 64), new(74, 118, 176), new(178, 76, 128), new(84, 148, 98)];
        for (var i = 0; i < 10; i++)
        {
            var x = -170 + i * 34 + (i > 4 ? 10 : 0);
            using var silk = Brush.Curve(true, new(x, -112), new(x + 26, -112), new(x + 29, -70), new(x + 24, -34), new(x + 2, -38), new(x - 3, -72));
            brush.Body(silk, silks[i * 3 % 5], 4, 0.25f);
        }
        foreach (var (from, to) in new[] { (-178f, 2f), (6f, 182f) })
            brush.Stroke(_wood, 9, new SKPoint(from, -114), new SKPoint((from + to) / 2, -110), new SKPoint(to, -114));
        _buildings.Wall(-176, 176, 46);
        _buildings.Gate(0, 36);
    }

    /// <summary>A wall on the rock that crouches by the river like a tiger.</summary>
    private void StoneCity()
    {
        _buildings.Hall(30, -136, 74, 52, 2, _tiles);
        _buildings.Hall(-70, -116, 46, 44, 1, _green);
        brush.Canvas.Save();
        brush.Canvas.Translate(0, -84);
        _buildings.Wall(-136, 146, 46);
        brush.Canvas.Restore();
        using (var rock = Brush.Curve(true, new(-186, 6), new(-176, -50), new(-130, -96), new(-40, -86), new(40, -96), new(140, -92), new(180, -44), new(188, 6)))
            brush.Body(rock, _rock, 6, 0.5f);
        for (var i = 0; i < 7; i++)
            brush.Stroke(_rock.Darker(0.5f), 7, new SKPoint(-140 + i * 46, -78 + i % 3 * 14), new SKPoint(-132 + i * 46, -46), new SKPoint(-146 + i * 46, -8));
        Water(-190, 190, -12, 14);
    }

    private void Moat()
    {
        _buildings.Hall(0, -72, 90, 52, 3, _gold);
        _buildings.Hall(-98, -60, 46, 44, 1, _tiles);
        _buildings.Hall(98, -60, 46, 44, 1, _tiles);
        _buildings.Wall(-160, 160, 64);
        _buildings.Gate(0, 48);
        Water(-200, 200, -22, 14);
        using var plank = Brush.Polygon(new(-20, -24), new(20, -24), new(30, 14), new(-30, 14));
        brush.Body(plank, _wood.Lighter(0.15f), 5);
    }

    /// <summary>Where the emperor lives as a guest.</summary>
    private void Palace()
    {
        Block(0, 54, 170, 158, _rock.Lighter(0.4f));
        _buildings.Hall(-112, -54, 52, 48, 1, _gold);
        _buildings.Hall(112, -54, 52, 48, 1, _gold);
        _buildings.Hall(0, -62, 96, 70, 2, _gold);
        using (var stairs = Brush.Polygon(new(-32, -56), new(32, -56), new(50, 4), new(-50, 4)))
            brush.Body(stairs, new SKColor(226, 216, 196), 5);
        for (var y = -44f; y < 2; y += 12)
            brush.Stroke(Palette.Ink.Fade(0.5f), 4, new SKPoint(-42, y), new SKPoint(0, y), new SKPoint(42, y));
        Banner(-148, -50, Palette.Ochre);
        Banner(120, -50, Palette.Ochre);
    }

    /// <summary>A temple on a steep rock, with a path that winds up.</summary>
    private void Peak()
    {
        _buildings.Hall(0, -208, 54, 46, 2, _tiles);
        using (var rock = Brush.Curve(true, new(-140, 6), new(-104, -80), new(-66, -186), new(0, -214), new(64, -190), new(96, -90), new(144, 6)))
            brush.Body(rock, new SKColor(96, 130, 104), 6, 0.5f);
        using (var path = Brush.Curve(false, new(-18, 2), new(54, -46), new(-44, -92), new(34, -138), new(-6, -186)))
        {
            brush.Outline(path, 17);
            brush.Outline(path, 10, new SKColor(232, 214, 170));
        }
        _buildings.Hall(-84, -4, 38, 36, 1, _tiles);
        _buildings.Hall(88, -4, 38, 36, 1, _tiles);
        if (snow)
            brush.Stroke(Palette.Snow, 20, new SKPoint(-64, -178), new SKPoint(-10, -202), new SKPoint(58, -184));
    }

    /// <summary>Tower behind tower: who sits here wants to see nobody.</summary>
    private void Towers()
    {
        foreach (var (x, high) in new[] { (-126f, 130f), (126f, 130f), (-66f, 168f), (66f, 168f), (0f, 214f) })
        {
            Block(x, high, 33, 25, _earth);
            foreach (var y in new[] { 0.5f, 0.76f })
            {
                using var window = Brush.Polygon(new(x - 7, -high * y), new(x + 7, -high * y), new(x + 7, -high * y - 17), new(x - 7, -high * y - 17));
                brush.Fill(window, Palette.Ink);
            }
            _buildings.Roof(x, -high, 34, 28, _tiles);
        }
        _buildings.Wall(-170, 170, 52);
        _buildings.Gate(0, 40);
    }

    private void Canal()
    {
        foreach (var (x, y, half) in new[] { (-122f, -40f, 46f), (-48f, -62f, 48f), (118f, -44f, 50f), (46f, -66f, 44f) })
            _buildings.Hall(x, y, half, 50, 1, new SKColor(52, 54, 64));
        Pagoda(0, -60);
        using (var bank = Brush.Polygon(new(-176, -46), new(176, -46), new(182, 6), new(-182, 6)))
            brush.Body(bank, new SKColor(226, 220, 204), 5);
        Water(-182, 182, -24, 14);
        using (var arch = Brush.Curve(false, new(-64, 4), new(-36, -32), new(0, -44), new(36, -32), new(64, 4)))
        {
            brush.Outline(arch, 25);
            brush.Outline(arch, 17, _rock.Lighter(0.5f));
        }
        foreach (var x in new[] { -150f, 152f })
        {
            for (var i = -3; i <= 3; i++)
                brush.Stroke(new SKColor(112, 156, 82), 11, new SKPoint(x, -104), new SKPoint(x + i * 13, -96), new SKPoint(x + i * 15, -36));
        }
    }

    /// <summary>Houses on stilts under palms.</summary>
    private void Palms()
    {
        foreach (var (x, y, half) in new[] { (-104f, -44f, 52f), (104f, -44f, 52f), (0f, -66f, 66f) })
        {
            foreach (var foot in new[] { -0.6f, 0, 0.6f })
                brush.Stroke(_wood, 14, new SKPoint(x + half * foot, y - 6), new SKPoint(x + half * foot, y * 0.5f), new SKPoint(x + half * foot, 6));
            _buildings.Hall(x, y, half, 56, 1, new SKColor(176, 140, 78));
        }
        foreach (var (x, top) in new[] { (-166f, -150f), (-46f, -196f), (164f, -164f) })
        {
            brush.Stroke(Palette.Ink, 19, new SKPoint(x - 6, 8), new SKPoint(x + 6, top * 0.5f), new SKPoint(x, top));
            brush.Stroke(new SKColor(150, 108, 70), 11, new SKPoint(x - 6, 6), new SKPoint(x + 6, top * 0.5f), new SKPoint(x, top));
            for (var i = -3; i <= 3; i++)
            {
                using var leaf = Brush.Curve(true, new(x, top - 4), new(x + i * 14, top - 26 + Math.Abs(i) * 5), new(x + i * 22, top + 8 + Math.Abs(i) * 8), new(x + i * 10, top - 6));
                brush.Body(leaf, new SKColor(74, 134, 72), 4);
            }
        }
    }

    /// <summary>Walls of stamped earth, and tents before them.</summary>
    private void Desert()
    {
        Block(0, 96, 84, 74, _earth.Lighter(0.1f));
        _buildings.Roof(0, -94, 74, 34, _thatch);
        foreach (var x in new[] { -136f, 136f })
            Block(x, 116, 32, 25, _earth);
        Block(0, 58, 164, 158, _earth);
        for (var x = -150f; x < 150; x += 27)
        {
            using var tooth = Brush.Polygon(new(x, -56), new(x, -72), new(x + 15, -72), new(x + 15, -56));
            brush.Body(tooth, _earth.Lighter(0.15f), 4);
        }
        _buildings.Gate(0, 40);
        foreach (var x in new[] { -104f, 108f })
        {
            using var tent = Brush.Curve(true, new(x - 44, 8), new(x - 38, -24), new(x, -50), new(x + 38, -24), new(x + 44, 8));
            brush.Body(tent, Palette.Snow, 5, 0.35f);
            using var door = Brush.Polygon(new(x - 9, 8), new(x - 9, -16), new(x + 9, -16), new(x + 9, 8));
            brush.Body(door, Palette.Lacquer, 3.4f);
        }
    }

    /// <summary>The white gate tower, on which a warrior's luck ended, above water.</summary>
    private void WhiteGate()
    {
        _buildings.Hall(-112, -54, 46, 44, 1, _tiles);
        _buildings.Hall(112, -54, 46, 44, 1, _tiles);
        _buildings.Wall(-168, 168, 58);
        Block(0, 108, 66, 56, new SKColor(238, 234, 222));
        _buildings.Gate(0, 56);
        _buildings.Hall(0, -106, 68, 52, 2, _tiles);
        Water(-182, -50, -20, 14);
        Water(50, 182, -20, 14);
    }

    private void Palisade()
    {
        _buildings.Hall(0, -46, 66, 52, 2, _thatch);
        foreach (var x in new[] { -128f, 128f })
        {
            foreach (var lean in new[] { -20f, 20f })
                brush.Stroke(_wood, 15, new SKPoint(x + lean * 1.3f, 4), new SKPoint(x + lean, -70), new SKPoint(x + lean * 0.8f, -140));
            Block(x, 148, 30, 32, _wood.Lighter(0.1f), 120);
            _buildings.Roof(x, -150, 34, 30, _thatch);
        }
        for (var x = -164f; x < 160; x += 18)
        {
            using var post = Brush.Polygon(new(x, 6), new(x, -46), new(x + 8, -62), new(x + 16, -46), new(x + 16, 6));
            brush.Body(post, _wood.Lighter(0.12f), 4);
        }
        _buildings.Gate(0, 44);
        Banner(-70, -46);
        Banner(50, -46);
    }

    /// <summary>The southern tribes' tower of drums, roof above roof.</summary>
    private void DrumTower()
    {
        for (var i = 0; i < 5; i++)
            _buildings.Roof(0, -70 - i * 34, 84 - i * 13, 42, i % 2 == 0 ? _thatch : _thatch.Darker(0.15f));
        foreach (var x in new[] { -50f, -18f, 18f, 50f })
            brush.Stroke(_wood, 16, new SKPoint(x, -70), new SKPoint(x, -32), new SKPoint(x, 6));
        using (var drum = Brush.Oval(0, -36, 21, 24))
            brush.Body(drum, Palette.LacquerLight, 5);
        _buildings.Hall(-104, -2, 44, 50, 1, new SKColor(176, 140, 78));
        _buildings.Hall(104, -2, 44, 50, 1, new SKColor(176, 140, 78));
    }

    /// <summary>Steps up the holy mountain, and the altar on its top.</summary>
    private void Altar()
    {
        using (var hill = Brush.Curve(true, new(-168, 6), new(-120, -90), new(-56, -168), new(0, -184), new(58, -170), new(120, -92), new(170, 6)))
            brush.Body(hill, new SKColor(104, 134, 100), 6, 0.5f);
        Block(0, 212, 56, 46, _rock.Lighter(0.45f), 168);
        _buildings.Hall(0, -210, 48, 44, 1, _gold);
        using (var stairs = Brush.Polygon(new(-17, -168), new(17, -168), new(38, 4), new(-38, 4)))
            brush.Body(stairs, new SKColor(226, 214, 184), 5);
        for (var y = -156f; y < 0; y += 14)
            brush.Stroke(Palette.Ink.Fade(0.5f), 4, new SKPoint(-32, y), new SKPoint(0, y), new SKPoint(32, y));
        _buildings.Hall(-104, -4, 44, 42, 1, _tiles);
        _buildings.Hall(104, -4, 44, 42, 1, _tiles);
        if (snow)
            brush.Stroke(Palette.Snow, 18, new SKPoint(-112, -92), new SKPoint(-70, -148), new SKPoint(-50, -166));
    }

    /// <summary>A solid body of earth or stone, narrower above.</summary>
    private void Block(float x, float high, float below, float above, SKColor color, float foot = 0)
    {
        using var block = Brush.Polygon(new(x - below, -foot + 4), new(x - above, -high), new(x + above, -high), new(x + below, -foot + 4));
        brush.Body(block, color, 6, 0.45f);
        if (snow)
            brush.Stroke(Palette.Snow, 12, new SKPoint(x - above - 4, -high), new SKPoint(x, -high - 3), new SKPoint(x + above + 4, -high));
    }

    private void Water(float left, float right, float top, float foot)
    {
        using var water = Brush.Curve(true, new(left, (top + foot) / 2), new(left + 26, top), new((left + right) / 2, top - 3), new(right - 26, top), new(right, (top + foot) / 2), new(right - 26, foot), new(left + 26, foot));
        brush.Body(water, snow ? Palette.Mix(_water, Palette.Snow, 0.35f) : _water, 5, 0.25f);
        for (var x = left + 30; x < right - 50; x += 46)
            brush.Stroke(SKColors.White.Fade(0.8f), 5, new SKPoint(x, foot - 13), new SKPoint(x + 15, foot - 18), new SKPoint(x + 32, foot - 13));
    }

    private void Junk(float x, float y, float size)
    {
        brush.Stroke(Palette.Ink, 12 * size, new SKPoint(x, y - 20), new SKPoint(x, y - 90 * size), new SKPoint(x, y - 196 * size));
        using (var sail = Brush.Curve(true, new(x - 42 * size, y - 52 * size), new(x - 36 * size, y - 112 * size), new(x - 26 * size, y - 172 * size), new(x + 30 * size, y - 180 * size), new(x + 46 * size, y - 112 * size), new(x + 40 * size, y - 48 * size)))
            brush.Body(sail, new SKColor(226, 178, 108), 5, 0.35f);
        for (var i = 1; i < 4; i++)
            brush.Stroke(_wood, 6, new SKPoint(x - 40 * size, y - (44 + i * 32) * size), new SKPoint(x, y - (46 + i * 32) * size), new SKPoint(x + 42 * size, y - (48 + i * 32) * size));
        using var hull = Brush.Curve(true, new(x - 62 * size, y - 34 * size), new(x, y - 22 * size), new(x + 62 * size, y - 36 * size), new(x + 44 * size, y + 4), new(x - 44 * size, y + 4));
        brush.Body(hull, _wood, 5);
    }

    private void Pagoda(float x, float y)
    {
        for (var i = 0; i < 4; i++)
        {
            var half = 34 - i * 5f;
            using (var body = Brush.Polygon(new(x - half * 0.7f, y), new(x - half * 0.7f, y - 26), new(x + half * 0.7f, y - 26), new(x + half * 0.7f, y)))
                brush.Body(body, new SKColor(214, 176, 128), 4.4f);
            _buildings.Roof(x, y - 24, half, 16, _tiles);
            y -= 36;
        }
        brush.Stroke(Palette.Bronze, 8, new SKPoint(x, y + 6), new SKPoint(x, y - 10), new SKPoint(x, y - 26));
    }
}
