using SkiaSharp;
using Tools.Paint;

namespace Tools.People;

// Flowers, buns and pins.
public sealed partial class Hats
{
    private void FlowerCap()
    {
        hair.Cap(170);
        HeadBand(new SKColor(150, 44, 60));
        foreach (var (x, y, color) in new[] { (196f, 150f, new SKColor(232, 110, 120)), (236f, 128f, new SKColor(244, 204, 110)), (284f, 130f, new SKColor(236, 236, 226)), (322f, 152f, new SKColor(232, 110, 120)) })
            Flower(x, y, 13, color);
    }

    private void Flower(float x, float y, float size, SKColor color)
    {
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
            using var petal = Brush.Oval(x + cos * size * 0.8f, y + sin * size * 0.8f, size * 0.66f, size * 0.66f);
            brush.Body(petal, color, 1.9f, 0.3f);
        }
        using var middle = Brush.Oval(x, y, size * 0.38f, size * 0.38f);
        brush.Body(middle, _gold, 1.6f);
    }

    private void HighBun()
    {
        using var bun = Brush.Curve(true, new(206, 112), new(198, 60), new(226, 14), new(270, 8), new(300, 42), new(296, 108), new(250, 100));
        brush.Body(bun, look.Hair);
        for (var i = 0; i < 26; i++)
            brush.Strand(look.Hair.Lighter(brush.Random(0.1f, 0.4f)).Fade(0.55f), 2, new SKPoint(210 + i * 3.2f, 106), new SKPoint(204 + i * 3.4f, 60), new SKPoint(226 + i * 2, 24), new SKPoint(256 + i, 16));
        using var comb = Brush.Curve(true, new(210, 112), new(214, 90), new(254, 78), new(292, 88), new(296, 108), new(252, 104));
        brush.Body(comb, _gold, 2.8f);
        using var jewel = Brush.Oval(256, 94, 7, 7);
        brush.Body(jewel, new SKColor(186, 36, 48), 2);
        Flower(204, 118, 12, look.Variant(2, 26) == 0 ? new SKColor(234, 120, 136) : new SKColor(240, 230, 214));
        Earring();
    }

    private void WingBuns()
    {
        foreach (var side in new[] { -1f, 1f })
        {
            using var wing = Brush.Curve(true, new(250 + side * 8, 100), new(250 + side * 20, 46), new(250 + side * 66, 16), new(250 + side * 108, 44), new(250 + side * 84, 108));
            brush.Body(wing, look.Hair);
            for (var i = 0; i < 14; i++)
                brush.Strand(look.Hair.Lighter(brush.Random(0.1f, 0.4f)).Fade(0.6f), 2, new SKPoint(250 + side * 22, 98), new SKPoint(250 + side * (28 + i * 2), 60 - i), new SKPoint(250 + side * (60 + i), 32 + i * 2), new SKPoint(250 + side * (90 - i), 66 + i * 2));
        }
    }

    private void HairPins()
    {
        using var crown = Brush.Curve(true, new(212, 108), new(228, 82), new(252, 52), new(278, 80), new(294, 106), new(252, 114));
        brush.Body(crown, _gold, 3);
        using var jewel = Brush.Oval(253, 90, 8, 10);
        brush.Body(jewel, new SKColor(190, 32, 54), 2.2f);
        foreach (var (x, count) in new[] { (172f, 9), (344f, 7) })
        {
            for (var i = 0; i < count; i++)
            {
                using var bead = Brush.Oval(x + MathF.Sin(i * 0.7f) * 2, 118 + i * 12, 4, 4.8f);
                brush.Body(bead, i % 3 == 2 ? new SKColor(226, 70, 84) : _gold.Lighter(0.2f), 1.6f);
            }
        }
        Flower(198, 104, 14, new SKColor(236, 112, 132));
        Earring();
    }

    private void TwoBuns()
    {
        foreach (var (x, r) in new[] { (186f, 34f), (312f, 29f) })
        {
            using var bun = Brush.Oval(x, 96, r, r * 0.9f);
            brush.Body(bun, look.Hair);
            using var tie = Brush.Oval(x + (250 - x) * 0.3f, 116, r * 0.62f, 8);
            brush.Body(tie, look.Trim.Lighter(0.1f), 2.6f);
        }
    }

    private void Earring()
    {
        for (var i = 0; i < 3; i++)
        {
            using var bead = Brush.Oval(head.P(190, 0).X, 294 + i * 11, 4.4f, 5.4f);
            brush.Body(bead, i == 2 ? new SKColor(60, 150, 120) : _gold, 1.7f);
        }
    }
}
