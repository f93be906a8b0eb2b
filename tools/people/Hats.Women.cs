using SkiaSharp;
using Tools.Paint;

namespace Tools.People;

// Flowers in the hair.
public sealed partial class Hats
{
    private void FlowerCap()
    {
        hair.Cap(170);
        HeadBand(new SKColor(150, 44, 60));
        foreach (var (x, y, color) in new[] { (196f, 150f, new SKColor(232, 110, 120)), (236f, 128f, new SKColor(244, 204, 110)), (284f, 130f, new SKColor(236, 236, 226)), (322f, 152f, new SKColor(232, 110, 120)) })
            Flower(x, y, 13, color);
    }

    private void Flower(float x, float y, float size, SKColor color) => Flower(brush, x, y, size, color);

    internal static void Flower(Brush brush, float x, float y, float size, SKColor color)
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
}
