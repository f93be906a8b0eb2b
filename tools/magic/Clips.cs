using SkiaSharp;
using Tools.Paint;
using static Tools.Magic.Elements;

namespace Tools.Magic;

/// <summary>All pictures of magic on the battlefield. Most are shown at two fifths of their size; a man is then 140 high.</summary>
public static class Clips
{
    private static readonly SKColor _wood = new(146, 92, 54), _rock = new(136, 124, 112), _yellow = new(226, 168, 58), _blue = new(74, 124, 166);

    public static IEnumerable<Clip> All => [.. Own, .. Fire, .. Sky, .. Water, .. Earth, .. Blades, .. Animals, .. Signs, .. Killers, .. Missiles];

    private static Clip Ground(string folder, int first, int count, int width, int height, Action<Elements, float, int> paint) => new(folder, first, count, width, height, true, paint);

    private static Clip Air(string folder, int first, int count, int width, int height, Action<Elements, float, int> paint) => new(folder, first, count, width, height, false, paint);

    /// <summary>The plain heals and strokes, at their real size.</summary>
    private static Clip[] Own =>
    [
        Ground("MAGIC/HEAL", 1, 8, 100, 110, (e, t, _) => e.Shine(36, 90, t, Green)),
        Ground("MAGIC/HEAL2", 1, 10, 120, 130, (e, t, _) => { e.Ring(40, 4, Gold); e.Shine(44, 108, t, Gold); }),
        Ground("MAGIC/SLASH", 1, 8, 190, 170, (e, t, _) => Cut(e, 62, t, -20, Cold)),
        Ground("MAGIC/SLASH2", 1, 8, 240, 190, (e, t, _) => { Cut(e, 74, t, -35, Cold); Cut(e, 68, t, 150, Gold); }),
        Ground("MAGIC/SLASH3", 1, 10, 260, 210, (e, t, _) =>
        {
            Cut(e, 80, t, -20, Warm);
            for (var i = 0; i < 7; i++)
                e.Fire((i - 3) * 32, 0, 12, 70 * MathF.Sin(Math.Clamp(t * 1.5f - i * 0.06f, 0, 1) * MathF.PI) + 2);
        }),
    ];

    private static Clip[] Fire =>
    [
        Ground("MAGIC/016", 1, 6, 50, 66, (e, _, _) => e.Fire(0, 0, 13, 48)),
        Air("MAGIC/018", 5, 6, 200, 200, (e, t, _) => e.Burst(90, t)),
        Air("MAGIC/018", 20, 4, 320, 320, (e, t, _) => e.Burst(150, t)) with { Names = ["m018E074-5", "m018E074-4", "m018E074-3", "m018E074-2"] },
        Air("MAGIC/019", 1, 4, 120, 120, (e, _, _) => e.Fire(0, 38, 24, 84)),
        Air("MAGIC/028", 5, 2, 70, 190, (e, _, _) => Streak(e, 22, 150, Warm)),
        Air("MAGIC/028", 7, 2, 70, 190, (e, _, _) => Streak(e, 16, 170, Gold)),
        Air("MAGIC/028", 9, 2, 90, 190, (e, _, _) => Streak(e, 30, 140, Warm)),
        Air("MAGIC/028", 11, 2, 110, 170, (e, _, _) => Comet(e, 30, 90, Warm)),
        Air("MAGIC/028", 13, 6, 130, 130, (e, t, _) => e.Burst(58, t)),
        Air("MAGIC/029", 2, 4, 90, 80, (e, _, _) => e.Fire(0, 24, 18, 50)),
        Air("MAGIC/031", 1, 4, 54, 60, (e, _, _) => e.Fire(0, 20, 11, 42)),
        Ground("MAGIC/033", 1, 8, 230, 170, (e, _, _) => e.Fire(0, -4, 92, 130)),
        Air("MAGIC/035", 1, 6, 420, 400, (e, t, _) => e.Burst(190, t, Gold)),
        Air("MAGIC/035", 7, 2, 360, 360, (e, _, _) => Rays(e, 170, Gold)),
        Air("MAGIC/040", 1, 2, 170, 90, (e, _, _) => e.Canvas.RotateDegrees(90, 0, 0, () => Comet(e, 24, 110, Violet))),
        Air("MAGIC/040", 3, 6, 260, 260, (e, t, _) => e.Burst(120, t, Violet)),
        Air("MAGIC/041", 1, 4, 150, 150, (e, t, _) => { e.Glow(0, 0, 70, 70, Warm[1], 0.7f); e.Burst(58, 0.1f + t * 0.1f); }),
        Ground("MAGIC/041", 5, 6, 320, 210, (e, _, _) => e.Fire(0, -4, 130, 180)),
        Ground("MAGIC/041", 11, 6, 170, 360, (e, _, _) => { e.Fire(0, -4, 58, 190); e.Fire(0, -60, 40, 270); }),
        Ground("MAGIC/041", 17, 3, 230, 200, (e, _, _) => e.Fire(0, -4, 92, 170)),
        Ground("MAGIC/041", 20, 3, 230, 200, (e, _, _) => e.Fire(0, -4, 70, 130, Gold)),
        Ground("MAGIC/044", 1, 2, 90, 90, (e, _, i) => { Tub(e, 0); e.Sparks(12 + i * 3, -78, 6, 6, 8, Gold[2]); }),
        Air("MAGIC/044", 3, 6, 280, 280, (e, t, _) => e.Burst(128, t)),
        Ground("MAGIC/047", 1, 6, 190, 230, (e, _, _) => { e.Fire(0, -4, 68, 160); e.Fire(0, -20, 44, 200); }),
    ];

    private static Clip[] Sky =>
    [
        Ground("MAGIC/015", 1, 2, 190, 520, (e, _, _) => e.Bolt(490, 20, 34)),
        Ground("MAGIC/015", 3, 2, 190, 520, (e, _, _) => e.Bolt(490, 15, 48)),
        Ground("MAGIC/015", 5, 2, 190, 520, (e, _, _) => e.Bolt(490, 26, 26)),
        Air("MAGIC/015", 7, 4, 150, 150, (e, _, _) => Crackle(e, 64)),
        Ground("MAGIC/015", 11, 2, 240, 600, (e, _, _) => e.Bolt(570, 34, 46, Violet)),
        Ground("MAGIC/015", 13, 2, 240, 600, (e, _, _) => e.Bolt(570, 28, 62, Violet)),
        Ground("MAGIC/015", 15, 2, 240, 600, (e, _, _) => e.Bolt(570, 42, 34, Gold)),
        Air("MAGIC/030", 1, 4, 560, 420, (e, t, _) => Whirl(e, 250, t)),
        Air("MAGIC/030", 5, 2, 220, 180, (e, t, _) => { e.Glow(0, 0, 100, 80, new SKColor(10, 4, 20), 0.95f); Crackle(e, 60, Violet); }),
        Air("MAGIC/030", 7, 3, 460, 320, (e, _, _) => { Crackle(e, 150, Violet); Crackle(e, 110); }),
        Ground("MAGIC/042", 1, 5, 90, 90, (e, t, _) => { e.Canvas.Translate(0, -40); e.Burst(34, t, Gold); }),
        Ground("MAGIC/042", 6, 3, 100, 120, (e, _, i) => e.Shine(32, 104, 0.4f + i * 0.1f, Gold)),
        Ground("MAGIC/042", 9, 3, 120, 120, (e, _, i) => { e.Canvas.Translate(0, -52); Rays(e, 38 + i * 7, Gold); }),
        Ground("MAGIC/042", 12, 3, 100, 110, (e, _, i) => { e.Ring(26 + i * 6, 4, Gold); e.Shine(26, 70, 0.3f + i * 0.15f, Gold); }),
        Air("MAGIC/021", 1, 4, 260, 130, (e, t, _) => Wings(e, 116, t)),
        Air("MAGIC/021", 5, 4, 260, 120, (e, t, _) => { e.Ring(110, 8, Green); Wings(e, 86, t + 0.5f); }),
    ];

    private static Clip[] Water =>
    [
        .. Enumerable.Range(0, 7).Select(i => Ground("MAGIC/036", 1 + i, 1, 130, 270, (e, _, _) => e.Water(30 + i * 2, 30 + i * 34))),
        Ground("MAGIC/036", 8, 2, 130, 270, (e, _, _) => e.Water(44, 238)),
        Ground("MAGIC/036", 10, 3, 170, 60, (e, _, _) => e.Foam(70, 30)),
        Ground("MAGIC/012", 1, 4, 330, 250, (e, t, _) => Wave(e, 200, t)),
        Ground("MAGIC/012", 20, 8, 260, 180, (e, t, _) => Wave(e, 150 * (1.1f - t * 0.6f), t)) with { Names = [.. Enumerable.Range(1, 8).Select(i => $"m012fans000{i}")] },
        Ground("MAGIC/032", 1, 1, 170, 210, (e, _, _) => Ice(e)),
    ];

    private static Clip[] Earth =>
    [
        Ground("MAGIC/010", 30, 3, 130, 120, (e, t, i) => Fallen(e, 40, i / 2f)) with { Names = ["M010swa1", "M010swa2", "M010swa3"] },
        Ground("MAGIC/010", 40, 4, 300, 260, (e, t, i) => Fallen(e, 92, i / 3f)) with { Names = ["M010swb1", "M010swb2", "M010swb3", "M010swb4"] },
        Air("MAGIC/031", 5, 2, 50, 50, (e, _, i) => e.Stone(0, 0, 19, i)),
        Ground("MAGIC/038", 1, 4, 230, 220, (e, t, _) => e.Stone(0, -96, 96, t * 1.6f)),
        Air("MAGIC/038", 5, 7, 90, 90, (e, _, i) => e.Stone(0, 0, 18 + i % 4 * 6, i)),
        Ground("MAGIC/049", 1, 4, 130, 120, (e, t, _) => Tub(e, t)),
        Air("MAGIC/049", 5, 7, 80, 80, (e, _, i) => e.Splinter(60 - i * 4, i * 51, _wood)),
        Air("MAGIC/044", 9, 7, 80, 80, (e, _, i) => e.Splinter(56 - i * 3, i * 47 + 20, _wood.Darker(0.2f))),
        Ground("MAGIC/051", 1, 1, 240, 230, (e, _, _) => { e.Stone(-44, -56, 58, 0.3f); e.Stone(52, -50, 52, 1.4f); e.Stone(4, -116, 66, 2.2f, _rock.Lighter(0.1f)); }),
    ];

    private static Clip[] Blades =>
    [
        Air("MAGIC/025", 1, 5, 120, 330, (e, t, i) => { e.Glow(0, 0, 40, 130, Cold[2], 0.5f); Sword(e, 0, 1.3f, MathF.Cos(i * 0.9f)); }),
        Ground("MAGIC/025", 6, 1, 100, 320, (e, _, _) => { e.Canvas.Translate(0, -150); e.Glow(0, 0, 34, 120, Gold[2], 0.5f); Sword(e, 180, 1.2f); }),
        Air("MAGIC/046", 1, 16, 210, 210, (e, _, i) => { e.Glow(0, 0, 60, 60, Cold[1], 0.35f); Sword(e, i * 22.5f, 0.5f); }),
        Ground("MAGIC/045", 1, 5, 60, 300, (e, t, _) => Thrust(e, Math.Min(1, t * 1.7f))),
        Ground("MAGIC/045", 6, 3, 60, 300, (e, t, _) => Thrust(e, 1 - t)),
        .. Enumerable.Range(0, 5).Select(i => Air("MAGIC/024", 1 + i * 6, 6, 340, 300, (e, t, _) =>
        {
            SKColor[][] colors = [Cold, Warm, Gold, Violet, Green];
            e.Slash(112, t, i * 70 - 30, colors[i]);
            if (i % 2 == 1)
                e.Slash(96, t, i * 70 + 90, colors[i]);
        })),
        Air("MAGIC/029", 1, 1, 190, 44, (e, _, _) => Thrown(e, 0.6f, w => w.Arrow(0, 20))),
    ];

    private static Clip[] Animals =>
    [
        Ground("MAGIC/011", 1, 6, 300, 250, (e, t, _) => new Beasts(e).FireHorse(t, 210, Warm)),
        Air("MAGIC/011", 7, 6, 280, 260, (e, t, _) => e.Burst(125, t)),
        Ground("MAGIC/014", 1, 4, 300, 200, (e, t, _) => new Beasts(e).Chariot(t, 200)),
        Air("MAGIC/027", 1, 2, 210, 160, (e, _, i) => new Beasts(e).DragonHead(_blue, i)),
        Air("MAGIC/027", 3, 2, 140, 130, (e, _, i) => new Beasts(e).DragonBody(_blue, 44, i * 0.5f)),
        Air("MAGIC/027", 5, 2, 170, 110, (e, _, i) => new Beasts(e).DragonTail(_blue, i * 8 - 4)),
        Air("MAGIC/028", 1, 4, 340, 240, (e, t, i) => CoiledDragon(e, t, i)),
        Ground("MAGIC/037", 1, 6, 200, 190, (e, t, _) => new Beasts(e).Ox(t, 165)),
        Air("MAGIC/037", 7, 4, 70, 80, (e, _, _) => e.Fire(0, 26, 16, 54)),
    ];

    private static Clip[] Signs =>
    [
        Air("MAGIC/018", 1, 4, 180, 90, (e, _, i) => { e.Canvas.RotateDegrees(0); e.Ring(72 - i % 2 * 3, 7, Gold, signs: true); }),
        Air("MAGIC/023", 1, 8, 120, 120, (e, _, i) => Trigram(e, i)),
        Air("MAGIC/039", 1, 2, 340, 170, (e, _, i) => e.Ring(150 - i * 5, 12, Gold, 0.4f, true)),
        Air("MAGIC/039", 3, 2, 150, 420, (e, _, _) => Pillar(e, 48, 400)),
        Air("MAGIC/039", 5, 1, 260, 130, (e, _, _) => e.Ring(112, 11, Gold)),
        Air("MAGIC/039", 6, 1, 260, 130, (e, _, _) => e.Ring(112, 16, Warm)),
        Air("MAGIC/039", 7, 2, 90, 260, (e, _, _) => Comet(e, 24, 190, Gold)),
        Ground("MAGIC/039", 9, 3, 240, 140, (e, t, _) => { e.Ring(60 + t * 46, 10 * (1.1f - t), Gold); e.Shine(80, 110, t, Gold); }),
    ];

    /// <summary>The moves with which famous men end a fight.</summary>
    private static Clip[] Killers =>
    [
        Ground("KILL/AURA", 1, 6, 260, 300, (e, t, _) => { e.Ring(90, 9, Warm, signs: true); e.Fire(0, -6, 80, 250 * MathF.Sin(t * MathF.PI), Warm); }),
        Air("KILL/ROAR", 1, 6, 320, 320, (e, t, _) => { for (var i = 0; i < 3; i++) e.Ring(40 + (t + i * 0.28f) * 90, 11 * (1.1f - t), Gold, 1); Rays(e, 60 + t * 70, Gold); }),
        Air("KILL/BLADE", 1, 6, 420, 300, (e, t, _) => { e.Slash(140, t, 200, Green); e.Slash(116, t, 215, Cold); }),
        Air("KILL/DRAGON", 1, 8, 420, 300, (e, t, i) => CoiledDragon(e, t, i, 1.25f)),
        Air("KILL/ARROW", 1, 4, 330, 110, (e, _, _) => { Comet(e, 20, 150, Gold, 90); e.Canvas.RotateDegrees(-90, 0, 0, () => new Weapons(e.Brush).Arrow(0, 0)); }),
        Air("KILL/TIGER", 1, 6, 340, 340, (e, t, _) => new Beasts(e).Tiger(80 + 70 * t, Gold)),
        Air("KILL/PHOENIX", 1, 8, 420, 380, (e, t, _) => new Beasts(e).Phoenix(165, MathF.Sin(t * MathF.Tau), Warm)),
        Ground("KILL/HORSE", 1, 6, 380, 310, (e, t, _) => new Beasts(e).FireHorse(t, 260, Cold)),
        Air("KILL/SLASH", 1, 6, 380, 340, (e, t, _) => e.Slash(140, t, -30, Warm)),
        Air("KILL/COMBO", 1, 8, 400, 360, (e, t, i) => { for (var k = 0; k < 4; k++) if (i >= k * 2 - 1) e.Slash(120 + k * 8, Math.Clamp(t * 1.6f - k * 0.24f, 0.06f, 1), k * 96, k % 2 == 0 ? Cold : Gold); }),
        Air("KILL/BURST", 1, 8, 420, 420, (e, t, _) => { Rays(e, 190 * t + 20, Gold); e.Burst(185, t); }),
        Ground("KILL/THUNDER", 1, 6, 320, 560, (e, _, _) => { for (var x = -1; x <= 1; x++) { e.Canvas.Save(); e.Canvas.Translate(x * 84, 0); e.Bolt(520, 24, 30, x == 0 ? Gold : Cold); e.Canvas.Restore(); } }),
        Ground("KILL/HEAL", 1, 6, 260, 300, (e, t, _) => { e.Ring(90, 8, Green, signs: true); e.Shine(90, 260, t, Green); }),
    ];

    private static Clip[] Missiles =>
    [
        Air("THROWN/500", 1, 1, 90, 24, (e, _, _) => Thrown(e, 0.28f, w => w.Arrow(0, 20))),
        Air("THROWN/501", 1, 1, 70, 22, (e, _, _) => Thrown(e, 0.22f, w => w.Arrow(0, 20))),
        Air("THROWN/502", 1, 1, 130, 30, (e, _, _) => Thrown(e, 0.2f, w => w.Pole("长矛", 0, false), 130)),
        Air("THROWN/503", 1, 1, 60, 24, (e, _, _) => Thrown(e, 0.16f, w => w.Blade(1, 16))),
    ];

    private static void Thrown(Elements e, float scale, Action<Weapons> paint, float back = 0) => e.Canvas.RotateDegrees(-90, 0, 0, () =>
    {
        e.Canvas.Scale(scale);
        e.Canvas.Translate(0, -back);
        e.Canvas.ClipRect(new SKRect(-60, -400, 60, 420));
        paint(new Weapons(e.Brush));
    });

    /// <summary>Paints turned by an angle.</summary>
    private static void RotateDegrees(this SKCanvas canvas, float angle, float x, float y, Action paint)
    {
        canvas.Save();
        canvas.RotateDegrees(angle, x, y);
        paint();
        canvas.Restore();
    }

    private static void Cut(Elements e, float radius, float t, float angle, SKColor[] colors)
    {
        e.Canvas.Save();
        e.Canvas.Translate(0, -radius - 14);
        e.Slash(radius, t, angle, colors);
        e.Canvas.Restore();
    }

    /// <summary>Fire that shoots up and leaves a tail below.</summary>
    private static void Streak(Elements e, float half, float length, SKColor[] colors)
    {
        e.Canvas.Save();
        e.Canvas.Scale(1, -1);
        Comet(e, half, length, colors);
        e.Canvas.Restore();
    }

    /// <summary>A ball that falls, its tail above it; angle turns the flight.</summary>
    private static void Comet(Elements e, float half, float length, SKColor[] colors, float angle = 0) => e.Canvas.RotateDegrees(angle, 0, 0, () =>
    {
        var foot = length * 0.4f;
        e.Glow(0, foot, half * 1.5f, half * 1.5f, colors[1], 0.6f);
        for (var layer = 0; layer < 4; layer++)
        {
            float w = half * (1 - layer * 0.24f), h = length * (1 - layer * 0.2f) * e.Brush.Random(0.9f, 1.06f);
            using var drop = Brush.Curve(true, new(0, foot + w), new(-w, foot), new(-w * 0.5f, foot - h * 0.4f), new(e.Brush.Random(-4, 4), foot - h), new(w * 0.5f, foot - h * 0.4f), new(w, foot));
            e.Brush.Soft(drop, colors[layer].Fade(0.9f), 1.5f);
        }
    });

    private static void Rays(Elements e, float radius, SKColor[] colors)
    {
        for (var i = 0; i < 20; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 20 + e.Brush.Random(-0.1f, 0.1f));
            var r = radius * e.Brush.Random(0.6f, 1);
            e.Brush.Stroke(colors[i % 2 + 1].Fade(0.85f), radius * 0.08f, new SKPoint(cos * radius * 0.12f, sin * radius * 0.12f), new SKPoint(cos * r * 0.5f, sin * r * 0.5f), new SKPoint(cos * r, sin * r));
        }
        e.Glow(0, 0, radius * 0.55f, radius * 0.55f, colors[3], 0.95f);
    }

    private static void Crackle(Elements e, float radius, SKColor[]? colors = null)
    {
        colors ??= Cold;
        e.Glow(0, 0, radius * 0.7f, radius * 0.7f, colors[1], 0.35f);
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 0.9f + e.Brush.Random(0, 0.8f));
            SKPoint middle = new(cos * radius * 0.5f + e.Brush.Random(-12, 12), sin * radius * 0.5f + e.Brush.Random(-12, 12));
            e.Brush.Stroke(colors[1], radius * 0.1f, new SKPoint(0, 0), middle, new SKPoint(cos * radius, sin * radius));
            e.Brush.Stroke(colors[3], radius * 0.045f, new SKPoint(0, 0), middle, new SKPoint(cos * radius, sin * radius));
        }
    }

    private static void Whirl(Elements e, float radius, float t)
    {
        e.Glow(0, 0, radius, radius * 0.7f, new SKColor(24, 8, 40), 0.9f);
        for (var arm = 0; arm < 9; arm++)
        {
            var points = new SKPoint[9];
            for (var i = 0; i < points.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(arm * MathF.Tau / 9 + i * 0.34f + t * MathF.Tau / 9);
                var r = radius * (0.12f + i * 0.1f);
                points[i] = new SKPoint(cos * r, sin * r * 0.7f);
            }
            e.Brush.Stroke(Violet[arm % 3].Fade(0.7f), radius * 0.12f, points);
        }
        e.Glow(0, 0, radius * 0.3f, radius * 0.22f, new SKColor(6, 2, 12), 1);
    }

    private static void Wings(Elements e, float radius, float t)
    {
        for (var i = 0; i < 18; i++)
        {
            var (sin, cos) = MathF.SinCos((i + t * 2) * MathF.Tau / 18);
            SKPoint root = new(cos * radius * 0.74f, sin * radius * 0.28f), tip = new(cos * radius - sin * radius * 0.3f, sin * radius * 0.36f + cos * radius * 0.12f);
            e.Brush.Stroke(Palette.Ink.Fade(0.5f), radius * 0.17f, root, new SKPoint((root.X + tip.X) / 2, (root.Y + tip.Y) / 2 - 6), tip);
            e.Brush.Stroke(Palette.Mix(Green[2], Palette.Snow, sin * 0.5f + 0.5f), radius * 0.13f, root, new SKPoint((root.X + tip.X) / 2, (root.Y + tip.Y) / 2 - 6), tip);
        }
    }

    private static void Wave(Elements e, float height, float t)
    {
        var swell = height * (0.94f + 0.06f * MathF.Sin(t * MathF.Tau));
        using var wave = Brush.Curve(true, new(-140, 0), new(-96, -swell * 0.5f), new(-116, -swell * 0.84f), new(-60, -swell), new(10, -swell * 0.86f), new(70, -swell * 0.45f), new(150, 0));
        e.Brush.Body(wave, new SKColor(70, 134, 168), 3.6f);
        e.Brush.Inside(wave, () =>
        {
            for (var i = 0; i < 9; i++)
                e.Brush.Stroke(new SKColor(186, 226, 236).Fade(0.75f), 7, new SKPoint(-84 + i * 26, 0), new SKPoint(-90 + i * 22, -swell * 0.5f), new SKPoint(-96 + i * 14, -swell * 0.9f));
        });
        for (var i = 0; i < 22; i++)
        {
            using var foam = Brush.Oval(-120 + i * 6 + e.Brush.Random(-8, 8), -swell * (0.82f + 0.2f * MathF.Sin(i / 21f * MathF.PI)) + e.Brush.Random(-8, 12), e.Brush.Random(6, 14), e.Brush.Random(6, 12));
            e.Brush.Fill(foam, Palette.Snow);
        }
    }

    private static void Ice(Elements e)
    {
        e.Glow(0, -80, 74, 90, Cold[2], 0.4f);
        foreach (var (x, w, h, lean) in new[] { (-44f, 26f, 116f, -18f), (46f, 28f, 126f, 20f), (0f, 38f, 182f, 2f), (-18f, 22f, 90f, -8f), (24f, 20f, 74f, 8f) })
        {
            using var crystal = Brush.Polygon(new(x - w, 0), new(x - w * 0.8f + lean * 0.6f, -h * 0.7f), new(x + lean, -h), new(x + w * 0.8f + lean * 0.6f, -h * 0.66f), new(x + w, 0));
            e.Brush.Body(crystal, new SKColor(150, 208, 236, 235), 3);
            e.Brush.Stroke(SKColors.White.Fade(0.85f), 6, new SKPoint(x - w * 0.4f, -8), new SKPoint(x - w * 0.3f + lean * 0.4f, -h * 0.5f), new SKPoint(x + lean * 0.8f, -h * 0.9f));
        }
    }

    /// <summary>A stone that has struck: it sinks in, dust and chips fly.</summary>
    private static void Fallen(Elements e, float radius, float t)
    {
        for (var i = 0; i < 12; i++)
            e.Glow((i / 11f * 2 - 1) * radius * (1 + t * 0.5f), -radius * 0.12f - e.Brush.Random(0, radius * 0.3f * t), radius * 0.34f, radius * 0.26f, new SKColor(186, 164, 132), 0.6f);
        e.Stone(0, -radius * (0.86f - t * 0.2f), radius, t);
        for (var i = 0; i < 8; i++)
            e.Stone((i - 3.5f) * radius * 0.34f, -radius * (0.1f + t * e.Brush.Random(0.2f, 1.5f)), radius * 0.1f, i);
    }

    private static void Tub(Elements e, float turn)
    {
        using var body = Brush.Curve(true, new(-34, -4), new(-42, -34), new(-34, -66), new(34, -66), new(42, -34), new(34, -4));
        e.Brush.Body(body, _wood, 3.4f);
        e.Brush.Inside(body, () =>
        {
            for (var i = -3; i <= 3; i++)
            {
                var x = (i + turn) * 13;
                e.Brush.Stroke(_wood.Darker(0.5f), 3, new SKPoint(x * 0.8f, -66), new SKPoint(x, -34), new SKPoint(x * 0.8f, -4));
            }
        });
        foreach (var y in new[] { -54f, -16f })
            e.Brush.Stroke(Palette.Iron.Darker(0.3f), 9, new SKPoint(-40, y), new SKPoint(0, y + 5), new SKPoint(40, y));
    }

    private static void Sword(Elements e, float angle, float scale, float turn = 1)
    {
        e.Canvas.Save();
        e.Canvas.RotateDegrees(angle);
        e.Canvas.Scale(scale * (MathF.Abs(turn) < 0.2f ? 0.2f : turn), scale);
        var weapons = new Weapons(e.Brush);
        weapons.Forge(new SKColor(206, 226, 244), _yellow);
        weapons.Blade(1, 0);
        e.Canvas.Restore();
    }

    private static void Thrust(Elements e, float t)
    {
        e.Canvas.Save();
        e.Canvas.ClipRect(new SKRect(-30, -300, 30, 2));
        e.Canvas.Translate(0, 250 * (1 - t) - 130);
        new Weapons(e.Brush).Pole("长枪", 0, true);
        e.Canvas.Restore();
        e.Glow(0, -2, 20, 7, new SKColor(170, 140, 104), 0.8f);
    }

    private static void Pillar(Elements e, float half, float height)
    {
        using var light = Brush.Polygon(new(-half, height / 2), new(-half * 0.8f, -height / 2), new(half * 0.8f, -height / 2), new(half, height / 2));
        e.Brush.Fill(light, SKShader.CreateLinearGradient(new SKPoint(-half, 0), new SKPoint(half, 0), [Gold[1].Fade(0), Gold[2].Fade(0.8f), Gold[3], Gold[2].Fade(0.8f), Gold[1].Fade(0)], SKShaderTileMode.Clamp));
        e.Sparks(0, 0, half, height / 2, 30, Gold[3]);
    }

    private static void Trigram(Elements e, int number)
    {
        e.Glow(0, 0, 50, 50, Gold[1], 0.5f);
        using var disc = Brush.Oval(0, 0, 48, 48);
        e.Brush.Fill(disc, new SKColor(60, 22, 22).Fade(0.8f));
        e.Brush.Outline(disc, 5, Gold[1]);
        for (var line = 0; line < 3; line++)
        {
            var y = (line - 1) * 20f;
            (float, float)[] parts = (number >> line & 1) == 0 ? [(-28, 28)] : [(-28, -6), (6, 28)];
            foreach (var (from, to) in parts)
            {
                using var bar = Brush.Polygon(new(from, y - 5), new(to, y - 5), new(to, y + 5), new(from, y + 5));
                e.Brush.Fill(bar, Gold[2]);
            }
        }
    }

    private static void CoiledDragon(Elements e, float t, int frame, float scale = 1)
    {
        e.Canvas.Scale(scale);
        var beasts = new Beasts(e);
        e.Glow(0, 0, 130, 90, Gold[1], 0.45f);
        for (var i = 11; i >= 0; i--)
        {
            e.Canvas.Save();
            e.Canvas.Translate(-62 + i * 17, MathF.Sin(i * 0.62f - t * MathF.Tau) * 42);
            if (i == 11)
                beasts.DragonTail(_yellow, 0);
            else
                beasts.DragonBody(_yellow, 27 - i * 1.2f, i * 0.2f);
            e.Canvas.Restore();
        }
        e.Canvas.Translate(-88, MathF.Sin(-t * MathF.Tau - 0.4f) * 42);
        beasts.DragonHead(_yellow, frame % 2);
    }
}
