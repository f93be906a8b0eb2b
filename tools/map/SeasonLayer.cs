using SkiaSharp;
using Tools.Build;
using Tools.Paint;

namespace Tools.Map;

/// <summary>
/// One season as it lies over the painted map: on the ground a veil of snow, gold or young green, and all that stands there
/// painted anew. Water stays free.
/// </summary>
public sealed class SeasonLayer(Land land, Season season)
{
    private const int Width = Land.Width, Height = Land.Height;

    /// <summary>How much snow a winter brings: 1 in the north, a little on the hills of the far south.</summary>
    public static float Cold(float x, float y) => Math.Clamp(1.5f - Land.Warmth(x, y) * 1.55f - Land.Dryness(x, y) * 0.25f, 0, 1);

    public Picture Paint()
    {
        var picture = Picture.Paint(Width, Height, _ => { });
        PaintGround(picture.Bitmap);
        using var canvas = new SKCanvas(picture.Bitmap);
        ClearRivers(canvas);
        new Standing(land, season).Paint(canvas);
        MapPainter.PaintMarks(canvas, land.Geography);
        canvas.Flush();
        return picture;
    }

    private unsafe void PaintGround(SKBitmap bitmap)
    {
        var pixels = (uint*)bitmap.GetPixels();
        Parallel.For(0, Height, y =>
        {
            for (var x = 0; x < Width; x++)
            {
                var shore = Math.Min(land.Coast(x, y), -land.Lake(x, y));
                if (shore > 1)
                    pixels[y * Width + x] = Bytes(Veil(x, y), Math.Clamp((shore - 1) / 3, 0, 1));
            }
        });
    }

    /// <summary>The colour that the season lays on the ground; its alpha says how thick.</summary>
    private SKColor Veil(int x, int y)
    {
        float relief = land.Relief(x, y), light = Land.Light(x, y, relief), dry = Land.Dryness(x, y);
        var patch = Noise.Layers(x / 42f, y / 34f, 131, 4) - 0.48f;
        switch (season)
        {
            case Season.Winter:
                var cold = Cold(x, y);
                var depth = Math.Clamp(cold * 1.5f - 0.25f + patch * 2.4f * (1.2f - cold) + light, 0, 1);
                return Palette.Mix(new SKColor(178, 198, 214), new SKColor(246, 248, 248), Math.Clamp(0.72f + light * 4.5f + patch * 0.5f, 0, 1)).Fade(0.9f * depth);
            case Season.Autumn:
                return Palette.Mix(new SKColor(188, 116, 62), new SKColor(232, 192, 108), Math.Clamp(0.62f + light * 3 + patch * 1.6f, 0, 1)).Fade(0.54f * (1 - dry * 0.7f));
            default:
                // Young corn, and here and there a field of rape in flower.
                var flower = Math.Clamp((patch - 0.03f) * 12, 0, 1) * Math.Clamp((Noise.Smooth(x / 7f, y / 4.5f, 137) - 0.52f) * 9, 0, 1) * Math.Clamp(1 - relief * 4, 0, 1);
                return Palette.Mix(new SKColor(156, 186, 100).Darker(Math.Max(0, -light * 2)), new SKColor(238, 210, 100), flower).Fade((0.46f + flower * 0.24f) * (1 - dry * 0.85f));
        }
    }

    private static uint Bytes(SKColor color, float share)
    {
        var a = color.Alpha / 255f * share;
        return (uint)(a * 255) << 24 | (uint)(color.Blue * a) << 16 | (uint)(color.Green * a) << 8 | (uint)(color.Red * a);
    }

    private void ClearRivers(SKCanvas canvas)
    {
        using var clear = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.DstOut };
        MapPainter.PaintCourses(canvas, land, clear, 3);
    }
}
