using SkiaSharp;
using Tools.Build;
using Tools.Paint;

namespace Tools.Map;

/// <summary>Clouds that drift over the map: flat below, heaped above, thin enough to see the land.</summary>
public static class Clouds
{
    private const int Width = 420;
    private const int Height = 190;

    public static IEnumerable<(string Name, Func<Picture> Paint)> All =>
        Enumerable.Range(1, 4).Select(i => ($"Cloud{i}", (Func<Picture>)(() => Paint(i * 31))));

    private static Picture Paint(int seed) => Picture.Paint(Width, Height, canvas =>
    {
        var brush = new Brush(canvas, seed);
        // The shadow that it throws on the land lies lower and to the right.
        Heap(brush, seed, 18, 26, Palette.Ink.Fade(0.05f), 16);
        Heap(brush, seed, 0, 0, Palette.Snow.Fade(0.085f), 11);
        Heap(brush, seed, -6, -8, SKColors.White.Fade(0.075f), 7);
    });

    private static void Heap(Brush brush, int seed, float right, float down, SKColor color, float blur)
    {
        var random = new Random(seed);
        for (var i = 0; i < 16; i++)
        {
            var share = i / 15f;
            // Highest in the middle.
            var height = MathF.Sin(share * MathF.PI);
            var radius = 14 + 30 * height * (0.6f + 0.4f * random.NextSingle());
            var x = 58 + share * (Width - 130) + random.NextSingle() * 16;
            var y = 122 - radius * 0.7f - height * 12 * random.NextSingle();
            using var puff = Brush.Oval(x + right, y + down, radius * 1.5f, radius);
            brush.Soft(puff, color, blur);
        }
    }
}
