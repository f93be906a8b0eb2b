using SkiaSharp;
using Tools.Build;
using Tools.Paint;

namespace Tools.Ui;

/// <summary>The small parts of views: toggles, sliders, scroll bars, fields, rows, bars and lines.</summary>
public static class Controls
{
    public static IEnumerable<(string Name, Func<Picture> Paint)> All =>
    [
        ("Toggle", Toggle),
        ("CheckMark", CheckMark),
        ("Radio", () => Radio(false)),
        ("RadioSelected", () => Radio(true)),
        ("Place", Place),
        ("InputField", InputField),
        ("ListRow", () => Row(Palette.Ink.Fade(0.05f), Palette.InkSoft.Fade(0.3f))),
        ("ListRowHighlight", () => Row(Palette.Bronze.Lighter(0.35f).Fade(0.5f), Palette.Bronze)),
        ("ListRowSelected", () => Row(Palette.Lacquer.Fade(0.82f), Palette.BronzeLight)),
        ("SliderTrack", () => Groove(96, 20, (16, 9, 16, 9))),
        ("SliderFill", () => Bar(Palette.LacquerLight)),
        ("SliderHandle", Knob),
        ("ScrollTrack", () => Groove(18, 96, (8, 16, 8, 16))),
        ("ScrollHandle", ScrollHandle),
        ("BarTrack", () => Groove(64, 20, (10, 9, 10, 9))),
        ("BarRed", () => Bar(Palette.LacquerLight)),
        ("BarGreen", () => Bar(Palette.Jade)),
        ("BarBlue", () => Bar(Palette.Azurite)),
        ("BarGold", () => Bar(Palette.Ochre.Lighter(0.2f))),
        ("Divider", () => Divider(false)),
        ("DividerVertical", () => Divider(true)),
        ("White", () => Picture.Paint(8, 8, c => c.Clear(SKColors.White))),
        ("Black", () => Picture.Paint(8, 8, c => c.Clear(SKColors.Black))),
        ("Glow", () => Picture.Paint(128, 128, c => SoftDisc(c, 64, SKColors.White))),
    ];

    private static Picture WithBorder(Picture picture, int left, int bottom, int right, int top) =>
        new(picture.Bitmap) { Border = (left, bottom, right, top) };

    private static Picture Toggle() => Picture.Paint(48, 48, canvas =>
    {
        var box = new SKRect(4, 4, 44, 44);
        Frames.Plate(canvas, box, 5, Palette.PaperDark, Palette.PaperLight);
        Frames.InnerShadow(canvas, SKRect.Inflate(box, -4, -4), 2, 8, 0.5f);
        Frames.Moulding(canvas, box, 5, Frames.Light);
    });

    private static Picture CheckMark() => Picture.Paint(48, 48, canvas =>
    {
        var brush = new Brush(canvas);
        using var tick = SKPath.ParseSvgPathData("M9 24 Q14 27 19 37 Q27 18 42 6 Q29 22 22 42 Q17 43 15 38 Q12 29 9 24 Z")!;
        brush.Soft(tick, Palette.Ink.Fade(0.4f), 1.5f);
        brush.Fill(tick, Palette.Lacquer);
    });

    /// <summary>A town on a small map, with room round it: flags and names stand beside it.</summary>
    private static Picture Place() => Picture.Paint(48, 48, canvas =>
    {
        using var dot = Brush.Oval(24, 24, 10, 10);
        new Brush(canvas).Body(dot, Palette.PaperLight, 5, 0.2f);
    });

    private static Picture Radio(bool selected) => Picture.Paint(48, 48, canvas =>
    {
        var box = new SKRect(5, 5, 43, 43);
        Frames.Plate(canvas, box, 19, Palette.PaperDark, Palette.PaperLight);
        Frames.Moulding(canvas, box, 19, Frames.Light);
        if (selected)
        {
            var brush = new Brush(canvas);
            using var dot = Brush.Oval(24, 24, 10, 10);
            brush.Body(dot, Palette.LacquerLight, 1.4f, 0.6f);
        }
    });

    private static Picture InputField() => WithBorder(Picture.Paint(96, 48, canvas =>
    {
        var box = new SKRect(2, 2, 94, 46);
        Frames.Plate(canvas, box, 4, Palette.PaperLight.Darker(0.06f), Palette.PaperLight);
        Frames.InnerShadow(canvas, SKRect.Inflate(box, -3, -3), 2, 9, 0.4f);
        Frames.Moulding(canvas, box, 4, Frames.Thin);
    }), 14, 14, 14, 14);

    private static Picture Row(SKColor fill, SKColor line) => WithBorder(Picture.Paint(64, 40, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = fill };
        canvas.DrawRoundRect(1, 1, 62, 38, 3, 3, paint);
        paint.Color = line;
        canvas.DrawRect(4, 38, 56, 1.2f, paint);
    }), 8, 8, 8, 8);

    private static Picture Groove(int width, int height, (int, int, int, int) border)
    {
        var picture = Picture.Paint(width, height, canvas =>
        {
            var box = new SKRect(1, 1, width - 1, height - 1);
            var radius = Math.Min(width, height) / 2f - 1;
            Frames.Plate(canvas, box, radius, Palette.Wood.Darker(0.5f), Palette.WoodLight);
            Frames.InnerShadow(canvas, box, radius, 6, 0.7f);
            using var line = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 1.4f, Color = Palette.Bronze.Darker(0.2f) };
            canvas.DrawRoundRect(box, radius, radius, line);
        });
        return new Picture(picture.Bitmap) { Border = border };
    }

    private static Picture Bar(SKColor color) => WithBorder(Picture.Paint(48, 20, canvas =>
    {
        var box = new SKRect(3, 3, 45, 17);
        Frames.Plate(canvas, box, 7, color.Lighter(0.16f), color, color.Darker(0.35f));
        Frames.Plate(canvas, new SKRect(7, 5, 41, 7), 1, Palette.BronzeLight.Fade(0.3f), Palette.BronzeLight.Fade(0.1f));
    }), 10, 9, 10, 9);

    private static Picture Knob() => Picture.Paint(44, 44, canvas =>
    {
        var box = new SKRect(4, 3, 40, 39);
        Frames.DropShadow(canvas, box, 18, 2.5f, 0.5f);
        Frames.Plate(canvas, box, 18, Palette.BronzeLight, Palette.Bronze, Palette.BronzeDark);
        using var line = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 1.6f, Color = Palette.Ink };
        canvas.DrawOval(box, line);
        var seal = new SKRect(14, 13, 30, 29);
        Frames.Plate(canvas, seal, 8, Palette.Lacquer, Palette.LacquerLight);
        canvas.DrawOval(seal, line);
    });

    private static Picture ScrollHandle() => WithBorder(Picture.Paint(18, 64, canvas =>
    {
        var box = new SKRect(2, 1, 16, 63);
        using var shader = SKShader.CreateLinearGradient(new SKPoint(2, 0), new SKPoint(16, 0), [Palette.BronzeLight, Palette.Bronze, Palette.BronzeDark], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawRoundRect(box, 6, 6, paint);
        using var line = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 1.4f, Color = Palette.Ink };
        canvas.DrawRoundRect(box, 6, 6, line);
        foreach (var y in new[] { 10f, 54f })
            canvas.DrawLine(5, y, 13, y, line);
    }), 8, 18, 8, 18);

    private static Picture Divider(bool vertical)
    {
        var picture = vertical ? Picture.Paint(12, 128, Paint) : Picture.Paint(128, 12, Paint);
        return WithBorder(picture, vertical ? 0 : 40, vertical ? 40 : 0, vertical ? 0 : 40, vertical ? 40 : 0);

        void Paint(SKCanvas canvas)
        {
            if (vertical)
            {
                canvas.Translate(12, 0);
                canvas.RotateDegrees(90);
            }
            var brush = new Brush(canvas);
            brush.Fill(Brush.Polygon(new(0, 6), new(40, 4.8f), new(88, 4.8f), new(128, 6), new(88, 7.2f), new(40, 7.2f)), Palette.Bronze.Darker(0.25f));
            foreach (var x in new[] { 30f, 98f })
            {
                using var gem = Brush.Polygon(new(x - 6, 6), new(x, 1), new(x + 6, 6), new(x, 11));
                brush.Body(gem, Palette.Bronze, 1);
            }
        }
    }

    private static void SoftDisc(SKCanvas canvas, float radius, SKColor color)
    {
        using var shader = SKShader.CreateRadialGradient(new SKPoint(radius, radius), radius, [color, color.Fade(0.45f), color.Fade(0)], [0, 0.4f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawPaint(paint);
    }
}
