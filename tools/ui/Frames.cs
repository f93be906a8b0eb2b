using SkiaSharp;
using Tools.Paint;

namespace Tools.Ui;

/// <summary>Mouldings, inlays and corner plates of which panels and buttons are built.</summary>
public static class Frames
{
    /// <summary>Bronze mouldings as colours from the outside in, one pixel each.</summary>
    public static readonly SKColor[] Heavy =
    [
        Palette.Ink, Palette.BronzeDark, Palette.Bronze, Palette.BronzeLight, Palette.Bronze.Lighter(0.4f), Palette.Bronze,
        Palette.Bronze.Darker(0.25f), Palette.BronzeDark, Palette.Ink,
    ];

    public static readonly SKColor[] Light = [Palette.Ink, Palette.BronzeDark, Palette.Bronze.Lighter(0.3f), Palette.Bronze, Palette.BronzeDark];

    public static readonly SKColor[] Thin = [Palette.BronzeDark, Palette.Bronze.Lighter(0.35f), Palette.BronzeDark];

    /// <summary>Draws a moulding along the inside of a rounded rectangle and gives the rectangle that is left.</summary>
    public static SKRect Moulding(SKCanvas canvas, SKRect box, float radius, SKColor[] colors)
    {
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 1.6f };
        foreach (var color in colors)
        {
            paint.Color = color;
            var line = SKRect.Inflate(box, -0.5f, -0.5f);
            canvas.DrawRoundRect(line, radius, radius, paint);
            box.Inflate(-1, -1);
            radius = Math.Max(0, radius - 1);
        }
        return box;
    }

    /// <summary>A plate whose colours follow each other from above.</summary>
    public static void Plate(SKCanvas canvas, SKRect box, float radius, params SKColor[] colors)
    {
        using var shader = SKShader.CreateLinearGradient(new SKPoint(0, box.Top), new SKPoint(0, box.Bottom), colors, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawRoundRect(box, radius, radius, paint);
    }

    /// <summary>A shadow that a raised edge throws on the plate inside it.</summary>
    public static void InnerShadow(SKCanvas canvas, SKRect box, float radius, float depth, float strength)
    {
        canvas.Save();
        using var inner = new SKRoundRect(box, radius);
        canvas.ClipRoundRect(inner, SKClipOperation.Intersect, true);
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, depth * 0.5f);
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = depth, Color = Palette.Ink.Fade(strength), MaskFilter = filter };
        canvas.DrawRoundRect(box, radius, radius, paint);
        canvas.Restore();
    }

    public static void DropShadow(SKCanvas canvas, SKRect box, float radius, float blur, float strength)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.Black.Fade(strength), MaskFilter = filter };
        box.Offset(0, blur * 0.5f);
        canvas.DrawRoundRect(box, radius, radius, paint);
    }

    /// <summary>Calls a painter four times, mirrored into each corner; it paints the upper left one.</summary>
    public static void Corners(SKCanvas canvas, SKRect box, Action<SKCanvas> paint)
    {
        foreach (var (x, y) in new[] { (1, 1), (-1, 1), (1, -1), (-1, -1) })
        {
            canvas.Save();
            canvas.Translate(x > 0 ? box.Left : box.Right, y > 0 ? box.Top : box.Bottom);
            canvas.Scale(x, y);
            paint(canvas);
            canvas.Restore();
        }
    }

    /// <summary>A bronze corner plate with the hooked pattern of old ritual vessels.</summary>
    public static void HookPlate(SKCanvas canvas, float size)
    {
        var brush = new Brush(canvas);
        float s = size;
        using var plate = SKPath.ParseSvgPathData(FormattableString.Invariant(
            $"M0 0 H{s} Q{s * 0.98f} {s * 0.3f} {s * 0.72f} {s * 0.34f} Q{s * 0.56f} {s * 0.36f} {s * 0.52f} {s * 0.52f} Q{s * 0.36f} {s * 0.56f} {s * 0.34f} {s * 0.72f} Q{s * 0.3f} {s * 0.98f} 0 {s} Z"))!;
        brush.Fill(plate, SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(s * 0.7f, s * 0.7f),
            [Palette.BronzeLight, Palette.Bronze, Palette.BronzeDark], SKShaderTileMode.Clamp));
        brush.Outline(plate, 1.8f);
        using var hook = SKPath.ParseSvgPathData(FormattableString.Invariant(
            $"M{s * 0.8f} {s * 0.13f} H{s * 0.13f} V{s * 0.8f} M{s * 0.6f} {s * 0.25f} H{s * 0.25f} V{s * 0.6f} M{s * 0.38f} {s * 0.38f} h0.1"))!;
        brush.Outline(hook, 3.4f, Palette.BronzeDark);
        canvas.Translate(-0.8f, -0.8f);
        brush.Outline(hook, 1.4f, Palette.BronzeLight);
        canvas.Translate(0.8f, 0.8f);
    }

    /// <summary>A thin hooked line, inlaid in a corner.</summary>
    public static void HookLine(SKCanvas canvas, float inset, float size, SKColor color, float width = 1.8f)
    {
        float a = inset, s = size;
        using var hook = SKPath.ParseSvgPathData(FormattableString.Invariant(
            $"M{a + s} {a} H{a + s * 0.36f} V{a + s * 0.36f} H{a} V{a + s} M{a + s * 0.2f} {a + s * 0.2f} V{a} H{a} V{a + s * 0.2f} Z"))!;
        new Brush(canvas).Outline(hook, width, color);
    }
}
