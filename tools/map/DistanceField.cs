using SkiaSharp;

namespace Tools.Map;

/// <summary>Distances to the edge of a painted shape: positive inside, negative outside.</summary>
public static class DistanceField
{
    /// <summary>Paints a shape in white on black and measures every pixel's distance to its edge.</summary>
    public static float[] Of(int width, int height, Action<SKCanvas> paint)
    {
        var mask = Mask(width, height, paint);
        var inside = new float[mask.Length];
        var outside = new float[mask.Length];
        for (var i = 0; i < mask.Length; i++)
        {
            inside[i] = mask[i] > 0.5f ? float.MaxValue : 0;
            outside[i] = mask[i] > 0.5f ? 0 : float.MaxValue;
        }
        Spread(inside, width, height);
        Spread(outside, width, height);
        for (var i = 0; i < mask.Length; i++)
            inside[i] = MathF.Sqrt(inside[i]) - MathF.Sqrt(outside[i]);
        return inside;
    }

    /// <summary>How much of each pixel is painted, 0 to 1.</summary>
    public static float[] Mask(int width, int height, Action<SKCanvas> paint)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        bitmap.Erase(SKColors.Black);
        using (var canvas = new SKCanvas(bitmap))
            paint(canvas);
        var bytes = bitmap.GetPixelSpan();
        var mask = new float[width * height];
        for (var i = 0; i < mask.Length; i++)
            mask[i] = bytes[i * 4] / 255f;
        return mask;
    }

    /// <summary>Squared distances, first along the rows, then along the columns.</summary>
    private static void Spread(float[] field, int width, int height)
    {
        Parallel.For(0, height, y => Line(field, y * width, 1, width));
        Parallel.For(0, width, x => Line(field, x, width, height));
    }

    /// <summary>The lower envelope of the parabolas that stand on each pixel of a line.</summary>
    private static void Line(float[] field, int start, int step, int count)
    {
        Span<int> roots = stackalloc int[count];
        Span<float> bounds = stackalloc float[count + 1];
        Span<float> values = stackalloc float[count];
        for (var i = 0; i < count; i++)
            values[i] = Math.Min(field[start + i * step], 1e8f);
        var k = 0;
        roots[0] = 0;
        bounds[0] = float.MinValue;
        bounds[1] = float.MaxValue;
        for (var q = 1; q < count; q++)
        {
            float at;
            while ((at = (values[q] + (float)q * q - (values[roots[k]] + (float)roots[k] * roots[k])) / (2 * (q - roots[k]))) <= bounds[k])
                k--;
            k++;
            roots[k] = q;
            bounds[k] = at;
            bounds[k + 1] = float.MaxValue;
        }
        k = 0;
        for (var q = 0; q < count; q++)
        {
            while (bounds[k + 1] < q)
                k++;
            field[start + q * step] = (q - roots[k]) * (float)(q - roots[k]) + values[roots[k]];
        }
    }
}
