using SkiaSharp;
using Tools.Paint;

namespace Tools.People;

// Places and things behind those of whom the tales tell.
public static partial class Backdrop
{
    /// <summary>What lies before a person: water up to his chest, or falling snow.</summary>
    public static void PaintBefore(Brush brush, Look look, float size)
    {
        if (look.Has("洪水"))
        {
            using var water = Brush.Curve(true, new(-20, 416), new(60, 402), new(140, 420), new(230, 404), new(320, 420), new(410, 402), new(500, 414), new(500, 500), new(-20, 500));
            brush.Fill(water, new SKColor(84, 128, 142, 236));
            Waves(brush, size, 410, 26);
        }
        if (!look.Has("雪夜"))
            return;
        for (var i = 0; i < 90; i++)
        {
            var radius = brush.Random(1.5f, 6.5f);
            using var flake = Brush.Oval(brush.Random(0, size), brush.Random(0, size), radius, radius);
            brush.Soft(flake, SKColors.White.Fade(0.9f), 1);
        }
    }

    private static void Waves(Brush brush, float size, float top, int count)
    {
        for (var i = 0; i < count; i++)
        {
            float x = brush.Random(-20, size), y = top + (size - top) * i / count, wide = brush.Random(40, 90);
            brush.Stroke(new SKColor(226, 240, 238).Fade(brush.Random(0.4f, 0.85f)), 6, new SKPoint(x, y + 4), new SKPoint(x + wide * 0.5f, y - 5), new SKPoint(x + wide, y + 4));
        }
    }

    private static void Ground(Brush brush, float size, SKColor above, SKColor below)
    {
        using var sky = SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(0, size), [above, below], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = sky };
        brush.Canvas.DrawRect(0, 0, size, size, paint);
    }

    /// <summary>First on the wall, each time.</summary>
    private static void Ladder(Brush brush, float size)
    {
        Ground(brush, size, new SKColor(196, 178, 138), new SKColor(120, 96, 80));
        brush.Canvas.Save();
        brush.Canvas.Translate(0, size);
        new Buildings(brush).Wall(-40, 520, 330);
        brush.Canvas.Restore();
        SKColor wood = new(170, 116, 68);
        SKPoint At(float t, float side) => new(346 + t * 78 + side * 31, 500 - t * 420);
        for (var t = 0.04f; t < 1; t += 0.094f)
        {
            using var rung = Brush.Polygon(At(t, -1), At(t, 1), At(t + 0.024f, 1), At(t + 0.024f, -1));
            brush.Body(rung, wood.Lighter(0.15f), 3.6f);
        }
        foreach (var side in new[] { -1f, 1f })
        {
            using var beam = Brush.Polygon(At(0, side - 0.18f), At(0, side + 0.18f), At(1, side + 0.18f), At(1, side - 0.18f));
            brush.Body(beam, wood, 4.2f);
        }
    }

    /// <summary>Seven armies under water: helmets, shafts and a banner drift by.</summary>
    private static void Flood(Brush brush, float size)
    {
        Ground(brush, size, new SKColor(92, 100, 112), new SKColor(132, 150, 152));
        for (var i = 0; i < 70; i++)
        {
            float x = brush.Random(-20, size + 60), y = brush.Random(-20, 200);
            brush.Stroke(new SKColor(214, 226, 232, 120), 3, new SKPoint(x, y), new SKPoint(x - 9, y + 26), new SKPoint(x - 18, y + 54));
        }
        using (var water = Brush.Polygon(new(-10, 190), new(size + 10, 190), new(size + 10, size + 10), new(-10, size + 10)))
            brush.Fill(water, new SKColor(76, 118, 134));
        Waves(brush, size, 200, 46);
        foreach (var (x, y, lean) in new[] { (24f, 250f, 22f), (112f, 232f, -16f) })
        {
            brush.Stroke(Palette.Ink, 10, new SKPoint(x, y), new SKPoint(x + lean / 2, y - 50), new SKPoint(x + lean, y - 104));
            using var blade = Brush.Polygon(new(x + lean - 8, y - 98), new(x + lean * 1.3f, y - 136), new(x + lean + 8, y - 98));
            brush.Body(blade, Palette.Steel, 3);
        }
    }

    /// <summary>The canopy under which he sat, and by which his slayer found him.</summary>
    private static void Canopy(Brush brush)
    {
        SKColor silk = new(206, 152, 56);
        brush.Stroke(Palette.Ink, 16, new SKPoint(246, 40), new SKPoint(246, 240), new SKPoint(246, 480));
        using var dome = Brush.Curve(true, new(26, 92), new(70, 20), new(170, -26), new(250, -34), new(330, -26), new(420, 20), new(466, 92), new(250, 112));
        brush.Body(dome, silk, 5, 0.45f);
        brush.Inside(dome, () =>
        {
            for (var i = -4; i <= 4; i++)
                brush.Stroke(new SKColor(122, 34, 30), 9, new SKPoint(248, -40), new SKPoint(248 + i * 40, 20), new SKPoint(248 + i * 58, 116));
        });
        for (var x = 34f; x < 462; x += 25)
        {
            var y = 96 + 12 * MathF.Sin((x - 26) / 440 * MathF.PI);
            using var fringe = Brush.Curve(true, new(x, y - 10), new(x + 24, y - 10), new(x + 22, y + 22), new(x + 12, y + 32), new(x + 2, y + 22));
            brush.Body(fringe, new SKColor(164, 40, 34), 3.4f);
        }
    }

    private static void Drum(Brush brush)
    {
        SKColor lacquer = new(168, 40, 32);
        foreach (var (from, to) in new[] { (330f, 372f), (474f, 440f) })
            brush.Stroke(new SKColor(74, 44, 36), 20, new SKPoint(from, 480), new SKPoint((from + to) / 2, 340), new SKPoint(to, 200));
        using (var barrel = Brush.Curve(true, new(318, 26), new(392, 4), new(486, 22), new(520, 150), new(486, 282), new(396, 300), new(318, 278), new(300, 150)))
            brush.Body(barrel, lacquer, 6, 0.5f);
        using var skin = Brush.Oval(388, 150, 90, 122);
        brush.Body(skin, new SKColor(240, 222, 180), 6, 0.25f);
        for (var i = 0; i < 26; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 26);
            using var stud = Brush.Oval(388 + sin * 98, 150 + cos * 131, 6, 6);
            brush.Body(stud, new SKColor(222, 168, 70), 2.4f);
        }
        foreach (var radius in new[] { 24f, 48f })
        {
            using var ring = Brush.Oval(394, 150, radius * 0.74f, radius);
            brush.Outline(ring, 7, lacquer);
        }
    }

    private static void SnowyNight(Brush brush, float size)
    {
        Ground(brush, size, new SKColor(58, 74, 104), new SKColor(150, 168, 188));
        foreach (var (y, shade) in new[] { (210f, 0.2f), (280f, 0f) })
        {
            using var hill = Brush.Curve(true, new(-30, size + 20), new(-30, y + 20), new(70, y - 60), new(180, y + 10), new(300, y - 40), new(410, y - 70), new(510, y), new(510, size + 20));
            brush.Body(hill, new SKColor(232, 238, 246).Darker(shade), 4, 0.25f);
        }
    }

    /// <summary>Twelve years among the tents, and geese that fly home.</summary>
    private static void Steppe(Brush brush, float size)
    {
        Ground(brush, size, new SKColor(226, 172, 104), new SKColor(240, 214, 150));
        using (var plain = Brush.Curve(true, new(-20, 262), new(120, 248), new(300, 264), new(500, 246), new(500, 500), new(-20, 500)))
            brush.Fill(plain, new SKColor(176, 146, 78));
        foreach (var (x, y, scale) in new[] { (74f, 300f, 1f), (436f, 266f, 0.62f) })
        {
            using var wall = Brush.Polygon(new(x - 76 * scale, y), new(x - 70 * scale, y - 62 * scale), new(x + 70 * scale, y - 62 * scale), new(x + 76 * scale, y));
            brush.Body(wall, new SKColor(236, 226, 204), 4.4f, 0.35f);
            using var roof = Brush.Curve(true, new(x - 82 * scale, y - 58 * scale), new(x - 46 * scale, y - 104 * scale), new(x, y - 126 * scale), new(x + 46 * scale, y - 104 * scale), new(x + 82 * scale, y - 58 * scale));
            brush.Body(roof, new SKColor(222, 206, 176), 4.4f, 0.35f);
            brush.Stroke(new SKColor(168, 52, 40), 9, new SKPoint(x - 74 * scale, y - 54 * scale), new SKPoint(x, y - 50 * scale), new SKPoint(x + 74 * scale, y - 54 * scale));
            using var door = Brush.Polygon(new(x - 16 * scale, y), new(x - 16 * scale, y - 48 * scale), new(x + 16 * scale, y - 48 * scale), new(x + 16 * scale, y));
            brush.Body(door, new SKColor(146, 60, 46), 3.4f);
        }
        for (var i = 0; i < 7; i++)
        {
            float x = 386 + (i < 4 ? i * 24 : (i - 3) * -22), y = 34 + Math.Abs(i < 4 ? i : i - 3) * 19;
            brush.Stroke(Palette.Ink, 6, new SKPoint(x - 14, y - 6), new SKPoint(x - 5, y - 7), new SKPoint(x, y));
            brush.Stroke(Palette.Ink, 6, new SKPoint(x, y), new SKPoint(x + 5, y - 7), new SKPoint(x + 14, y - 6));
        }
    }

    private static void Warships(Brush brush, float size)
    {
        Ground(brush, size, new SKColor(168, 186, 186), new SKColor(220, 214, 184));
        using (var water = Brush.Polygon(new(-10, 300), new(size + 10, 300), new(size + 10, size + 10), new(-10, size + 10)))
            brush.Fill(water, new SKColor(84, 128, 142));
        Waves(brush, size, 306, 30);
        foreach (var (x, scale) in new[] { (60f, 0.8f), (408f, 1.1f) })
        {
            foreach (var (half, top) in new[] { (64f, 226f), (46f, 188f) })
            {
                using var deck = Brush.Polygon(new(x - half * scale, 318), new(x - half * scale, top), new(x + half * scale, top), new(x + half * scale, 318));
                brush.Body(deck, new SKColor(162, 112, 72), 4.4f, 0.4f);
                for (var i = -2; i <= 2; i++)
                {
                    using var port = Brush.Oval(x + i * half * 0.36f * scale, top + 20, 6, 7);
                    brush.Fill(port, Palette.Ink);
                }
            }
            using var hull = Brush.Curve(true, new(x - 104 * scale, 266), new(x - 40 * scale, 292), new(x + 40 * scale, 292), new(x + 104 * scale, 266), new(x + 78 * scale, 350), new(x - 78 * scale, 350));
            brush.Body(hull, new SKColor(112, 62, 44), 5, 0.45f);
        }
    }

    /// <summary>A cauldron over fire: of oil, to frighten an envoy, or of beans, cooked over their own stalks.</summary>
    private static void Cauldron(Brush brush, float size, bool isOfBeans)
    {
        Ground(brush, size, new SKColor(92, 62, 62), new SKColor(176, 106, 70));
        // Who holds something up has his free side on the left.
        var x = isOfBeans ? 76f : 404f;
        using (var glow = Brush.Oval(x, 330, 130, 110))
            brush.Soft(glow, new SKColor(255, 150, 60, 190), 30);
        for (var i = 0; i < 9; i++)
        {
            float fx = x - 64 + i * 16, high = 60 + i % 3 * 26;
            using var flame = Brush.Curve(true, new(fx - 15, 372), new(fx - 10, 340), new(fx + 4, 372 - high), new(fx + 12, 340), new(fx + 15, 372));
            brush.Body(flame, i % 2 == 0 ? new SKColor(232, 92, 34) : new SKColor(250, 178, 66), 0, 0.2f);
        }
        if (isOfBeans)
        {
            for (var i = 0; i < 8; i++)
                brush.Stroke(new SKColor(120, 128, 58), 9, new SKPoint(x - 78 + i * 8, 392), new SKPoint(x + i * 6, 374 - i % 3 * 8), new SKPoint(x + 70 - i * 5, 390 - i * 3));
        }
        foreach (var side in new[] { -1f, 1f })
        {
            using var ear = Brush.Curve(false, new(x + side * 40, 178), new(x + side * 42, 134), new(x + side * 62, 126), new(x + side * 70, 178));
            brush.Outline(ear, 22, Palette.Ink);
            brush.Outline(ear, 14, new SKColor(112, 128, 92));
            using var leg = Brush.Polygon(new(x + side * 30, 270), new(x + side * 62, 266), new(x + side * 58, 376), new(x + side * 40, 376));
            brush.Body(leg, new SKColor(94, 108, 80), 4);
        }
        using var pot = Brush.Curve(true, new(x - 84, 178), new(x, 190), new(x + 84, 178), new(x + 82, 250), new(x + 46, 298), new(x - 46, 298), new(x - 82, 250));
        brush.Body(pot, new SKColor(112, 128, 92), 5, 0.5f);
        for (var i = -3; i <= 3; i++)
        {
            using var curl = Brush.Oval(x + i * 22, 226, 8, 9);
            brush.Outline(curl, 4, new SKColor(62, 74, 58));
        }
        using var mouth = Brush.Oval(x, 180, 82, 17);
        brush.Body(mouth, isOfBeans ? new SKColor(214, 200, 150) : new SKColor(232, 168, 52), 4, 0.2f);
        for (var i = 0; i < 16; i++)
        {
            using var bean = Brush.Oval(x - 66 + i * 8.8f, 178 + i * 7 % 11 - 7, isOfBeans ? 9 : 6, isOfBeans ? 7 : 6);
            brush.Body(bean, isOfBeans ? new SKColor(126, 158, 66) : new SKColor(252, 214, 120), 2.6f);
        }
        foreach (var drift in new[] { -40f, 4f, 46f })
        {
            using var steam = Brush.Curve(false, new(x + drift, 154), new(x + drift + 20, 116), new(x + drift - 16, 72), new(x + drift + 14, 26));
            brush.Outline(steam, 12, SKColors.White.Fade(0.34f));
        }
    }

    /// <summary>A camp on a hill without water.</summary>
    private static void Hilltop(Brush brush, float size)
    {
        Ground(brush, size, new SKColor(214, 186, 130), new SKColor(238, 220, 176));
        using (var far = Brush.Curve(true, new(240, size + 30), new(330, 260), new(410, 170), new(520, 300), new(540, size + 30)))
            brush.Body(far, new SKColor(176, 156, 112), 4, 0.4f);
        using (var hill = Brush.Curve(true, new(-60, size + 30), new(-40, 210), new(24, 140), new(90, 130), new(158, 138), new(220, 230), new(300, size + 30)))
            brush.Body(hill, new SKColor(150, 126, 82), 5, 0.45f);
        foreach (var (x, foot) in new[] { (36f, 142f), (132f, 138f), (84f, 136f) })
        {
            using var tent = Brush.Polygon(new(x - 30, foot), new(x, foot - 48), new(x + 30, foot));
            brush.Body(tent, Palette.Snow, 4);
            brush.Stroke(Palette.Ink, 6, new SKPoint(x, foot - 30), new SKPoint(x, foot - 14), new SKPoint(x, foot));
            brush.Stroke(new SKColor(176, 44, 38), 14, new SKPoint(x, foot - 62), new SKPoint(x + 11, foot - 60), new SKPoint(x + 26, foot - 56));
        }
    }

    /// <summary>She walks on the waves of the 洛.</summary>
    private static void River(Brush brush, float size)
    {
        Ground(brush, size, new SKColor(136, 164, 186), new SKColor(232, 208, 200));
        using (var water = Brush.Polygon(new(-10, 230), new(size + 10, 230), new(size + 10, size + 10), new(-10, size + 10)))
            brush.Fill(water, new SKColor(84, 140, 158));
        Waves(brush, size, 236, 52);
        foreach (var (x, y) in new[] { (66f, 306f), (118f, 372f), (30f, 408f) })
        {
            for (var i = -2; i <= 2; i++)
            {
                using var petal = Brush.Curve(true, new(x + i * 7, y), new(x + i * 14 - 8, y - 22), new(x + i * 13, y - 40 + Math.Abs(i) * 7), new(x + i * 14 + 8, y - 20));
                brush.Body(petal, new SKColor(246, 200, 206), 2.6f, 0.25f);
            }
        }
    }

    /// <summary>The younger of the two, behind her.</summary>
    private static void Sister(Brush brush)
    {
        brush.Canvas.Save();
        brush.Canvas.Translate(-44, 96);
        brush.Canvas.Scale(0.62f);
        Figure.PaintOn(brush.Canvas, new Look(319, "姝", 22, "白面 双髻 红袍 笑容", ""), false);
        brush.Canvas.Restore();
    }
}
