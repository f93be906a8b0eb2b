using SkiaSharp;
using Tools.Paint;

namespace Tools.People;

// Plain helmets: a third of the warriors wears one, so each smith has his own form and lacquer.
public sealed partial class Helmets
{
    private const int IronForms = 13;

    private static readonly SKColor[] _lacquers = [new(78, 94, 116), new(118, 74, 50), new(62, 56, 62), new(164, 128, 78), new(128, 50, 42), new(84, 100, 84)];

    private static readonly SKColor[] _dyes = [new(176, 44, 36), new(52, 88, 132), new(214, 164, 70), new(228, 220, 202), new(66, 112, 78), new(104, 62, 108)];

    private SKColor Dye => _dyes[look.NextTurn(IronForms, _dyes.Length)];

    private void Iron(int kind)
    {
        var iron = look.Armour is "金甲" or "银甲" || look.NextTurn(IronForms, 3) == 0 ? look.Metal : _lacquers[look.NextTurn(IronForms, 7) % _lacquers.Length];
        switch (kind)
        {
            case 0:
                Bowl(iron, 44);
                Flaps(look.Cloth.Darker(0.1f));
                Band(_gold.Darker(0.1f), false);
                Knob(42);
                break;
            case 1:
                Bowl(iron.Darker(0.1f), 74);
                Plates(iron);
                Flaps(iron.Darker(0.25f));
                Band(iron.Lighter(0.2f), false);
                break;
            case 2:
                Bowl(iron, 66);
                Flaps(look.Trim.Darker(0.2f));
                Brim(iron.Lighter(0.05f));
                Knob(62);
                break;
            case 3:
                Bowl(iron, 60);
                Wings(iron.Lighter(0.3f));
                Flaps(look.Cloth);
                Band(iron.Lighter(0.3f), true);
                Knob(58);
                break;
            case 4:
                Bowl(new SKColor(92, 62, 46), 62);
                Ribs(_gold.Darker(0.15f), 62);
                Flaps(new SKColor(92, 62, 46));
                Band(_gold.Darker(0.15f), false);
                Knob(58);
                break;
            case 5:
                Bowl(iron, 56);
                Ribs(iron.Lighter(0.35f), 56);
                Flaps(look.Cloth);
                Visor(iron.Lighter(0.15f));
                Knob(54);
                break;
            case 6:
                Bowl(iron, 60);
                Knob(58);
                WoundCloth(Dye);
                break;
            case 7:
                Comb(Dye);
                Bowl(iron, 74);
                NeckGuard(iron, 0);
                Band(iron.Lighter(0.25f), false);
                break;
            case 8:
                Bowl(iron, 78);
                CheekPlates(iron.Lighter(0.08f));
                Visor(iron.Lighter(0.2f));
                break;
            case 9:
                Bowl(iron, 62);
                Flaps(iron.Darker(0.2f));
                Band(_gold.Darker(0.1f), false);
                HangingTassel(Dye);
                break;
            case 10:
                LeatherCap(Dye);
                break;
            case 11:
                Bowl(iron, 66);
                Ribs(iron.Lighter(0.3f), 66);
                NeckGuard(iron, 34);
                Band(iron.Lighter(0.2f), true);
                Knob(62);
                break;
            default:
                Pennant(Dye);
                Bowl(iron, 72);
                Flaps(look.Cloth);
                Brim(iron.Darker(0.1f));
                Strap(new SKColor(150, 44, 36));
                break;
        }
    }

    /// <summary>A long cloth twisted round the iron, its ends over the ear.</summary>
    private void WoundCloth(SKColor color)
    {
        foreach (var drift in new[] { 0f, 16f })
            brush.Stroke(Palette.Ink, 23, head.P(156, 204), head.P(126 + drift, 244), head.P(122 + drift * 2.2f, 312));
        foreach (var drift in new[] { 0f, 16f })
            brush.Stroke(color.Darker(0.12f), 17, head.P(156, 204), head.P(126 + drift, 244), head.P(122 + drift * 2.2f, 310));
        using var roll = head.Shape((134, 206), (142, 172), (194, 148), (258, 136), (322, 144), (358, 170), (362, 204), (340, 212), (314, 194), (258, 186), (200, 198), (150, 226));
        brush.Body(roll, color, 3.8f, 0.6f);
        brush.Inside(roll, () =>
        {
            for (var i = 0; i < 8; i++)
                head.Line(color.Darker(0.55f), 4.6f, (140 + i * 30, 216 - i * 2), (158 + i * 30, 180 - i * 2), (186 + i * 30, 134));
        });
        using var knot = head.Shape((140, 196), (150, 176), (176, 178), (184, 200), (168, 218), (146, 216));
        brush.Body(knot, color.Lighter(0.08f), 3.4f);
    }

    /// <summary>Stiff horsehair from the brow to the neck.</summary>
    private void Comb(SKColor color)
    {
        for (var i = 0; i < 260; i++)
        {
            // Along the ridge of the dome, which we see a little from the side.
            float t = brush.Random(0, 1), angle = -2.75f + t * 2.1f, high = 62 + 14 * MathF.Sin(t * MathF.PI);
            var (sin, cos) = MathF.SinCos(angle);
            float x = 246 + cos * 88, y = 158 + sin * 84, tip = high * brush.Random(0.86f, 1);
            var shade = i < 90 ? color.Darker(0.5f) : Palette.Mix(color.Darker(0.35f), color.Lighter(0.3f), brush.Random(0, 1));
            brush.Strand(shade, i < 90 ? 9 : 4.5f, head.P(x, y), head.P(x + cos * tip * 0.3f, y + sin * tip * 0.3f), head.P(x + cos * tip * 0.7f, y + sin * tip * 0.7f), head.P(x + cos * tip - 4, y + sin * tip));
        }
    }

    /// <summary>Lames that spread from the neck like a roof; turned says how far their ends bend up.</summary>
    private void NeckGuard(SKColor color, float turned)
    {
        using var far = head.Shape((338, 194), (356, 200), (376, 250 - turned * 0.6f), (390, 292 - turned * 1.4f), (352, 286), (336, 250));
        brush.Body(far, color.Darker(0.3f), 3.2f);
        for (var i = 3; i >= 0; i--)
        {
            float y = 212 + i * 25, reach = 20 + i * 17;
            using var lame = head.Shape((146, y - 8), (202, y - 18), (206, y + 8), (200, y + 24), (164, y + 32), (140 - reach, y + 34 - turned * (0.4f + i * 0.24f)), (134 - reach, y + 14 - turned * (0.4f + i * 0.24f)));
            brush.Body(lame, i % 2 == 0 ? color.Darker(0.12f) : color.Lighter(0.1f), 3.4f, 0.55f);
            head.Line(Dye, 5, (136 - reach * 0.8f, y + 22 - turned * (0.3f + i * 0.22f)), (164, y + 20), (200, y + 10));
        }
    }

    /// <summary>Iron over the cheeks leaves little more than eyes and mouth.</summary>
    private void CheekPlates(SKColor color)
    {
        using var far = head.Shape((326, 190), (354, 198), (358, 262), (346, 318), (318, 346), (314, 318), (326, 280), (322, 236));
        brush.Body(far, color.Darker(0.25f), 3.4f);
        using var near = head.Shape((138, 206), (206, 194), (216, 232), (212, 268), (236, 296), (236, 332), (252, 362), (226, 366), (184, 342), (150, 300), (134, 256));
        brush.Body(near, color, 3.8f, 0.6f);
        head.Line(color.Lighter(0.5f).Fade(0.8f), 4, (206, 206), (206, 268), (228, 300), (228, 336), (240, 356));
        foreach (var (x, y) in new[] { (152f, 222f), (150f, 258f), (166f, 296f), (194f, 330f) })
        {
            using var stud = Brush.Oval(head.P(x, y).X, head.P(x, y).Y, 5, 5);
            brush.Body(stud, _gold, 2);
        }
    }

    /// <summary>The sign of a captain of a hundred: a tail of dyed hair that falls from the top.</summary>
    private void HangingTassel(SKColor color)
    {
        for (var i = 0; i < 120; i++)
        {
            var t = brush.Random(-1, 1);
            var shade = i < 40 ? color.Darker(0.5f) : Palette.Mix(color.Darker(0.4f), color.Lighter(0.3f), brush.Random(0, 1));
            brush.Strand(shade, i < 40 ? 8 : 4, head.P(250, 38), head.P(206 + t * 12, 12 + t * 10), head.P(150 + t * 20, 60), head.P(136 + t * 25, brush.Random(150, 206)));
        }
        using var tube = head.Shape((241, 72), (243, 34), (240, 26), (262, 26), (259, 34), (261, 72));
        brush.Body(tube, _gold, 3);
    }

    /// <summary>Hard leather, tied under the chin, as footmen wear it.</summary>
    private void LeatherCap(SKColor cord)
    {
        var leather = look.NextTurn(IronForms, 3) switch { 0 => new SKColor(140, 90, 56), 1 => new SKColor(78, 58, 54), _ => new SKColor(168, 124, 76) };
        using var cap = head.Shape((150, 210), (146, 154), (158, 106), (190, 82), (216, 90), (248, 82), (306, 98), (340, 142), (346, 196), (312, 174), (258, 164), (208, 176), (206, 226), (196, 268), (168, 272));
        brush.Body(cap, leather, 3.8f, 0.6f);
        head.Line(leather.Darker(0.55f), 4, (216, 90), (236, 126), (244, 164));
        head.Line(leather.Darker(0.55f), 4, (154, 140), (190, 150), (206, 184));
        for (var i = 0; i < 6; i++)
            head.Line(leather.Lighter(0.5f), 3, (226 + i * 3, 100 + i * 10), (232 + i * 3, 102 + i * 10), (238 + i * 3, 100 + i * 10));
        using var crest = Brush.Curve(true, head.P(176, 96), head.P(158, 52), head.P(180, 34), head.P(214, 44), head.P(222, 92));
        brush.Body(crest, leather.Lighter(0.06f), 3.6f);
        head.Line(cord, 9, (170, 86), (196, 94), (226, 88));
        Strap(cord);
    }

    private void Strap(SKColor color)
    {
        head.Line(Palette.Ink, 12, (184, 214), (192, 288), (226, 340), (268, 360));
        head.Line(color, 7, (184, 214), (192, 288), (226, 340), (268, 360));
        foreach (var (x, y) in new[] { (244f, 384f), (292f, 380f) })
        {
            head.Line(Palette.Ink, 14, (268, 358), ((268 + x) / 2, y - 14), (x, y));
            head.Line(color, 9, (268, 358), ((268 + x) / 2, y - 14), (x, y));
        }
    }

    /// <summary>A little flag on the top, so that his men find him.</summary>
    private void Pennant(SKColor color)
    {
        brush.Stroke(Palette.Ink, 13, new SKPoint(250, 84), new SKPoint(250, 40), new SKPoint(250, -8));
        brush.Stroke(_gold, 7, new SKPoint(250, 84), new SKPoint(250, 40), new SKPoint(250, -6));
        using var cloth = Brush.Curve(true, new(248, -4), new(206, 4), new(176, -4), new(138, 10), new(166, 24), new(146, 48), new(190, 40), new(248, 46));
        brush.Body(cloth, color, 3.6f);
        brush.Stroke(color.Lighter(0.45f), 5, new SKPoint(240, 22), new SKPoint(206, 24), new SKPoint(172, 18));
    }
}
