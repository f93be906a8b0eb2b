using SkiaSharp;
using Tools.Paint;

namespace Tools.People;

// Things of bronze, wood, iron and cloth.
internal sealed partial class Raised
{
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
        brush.Flame(0, -80, 138);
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
