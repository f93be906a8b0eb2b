using SkiaSharp;
using Tools.Build;
using Tools.Paint;

namespace Tools.Ui;

/// <summary>Buttons and tabs in all their states.</summary>
public static class Buttons
{
    private enum State { Normal, Highlight, Pressed, Disabled }

    public static IEnumerable<(string Name, Func<Picture> Paint)> All =>
    [
        .. States("Button", s => Plaque(s, Palette.Lacquer)),
        .. States("ButtonPaper", s => Plaque(s, Palette.Paper)),
        .. States("ButtonDark", s => Plaque(s, Palette.Wood.Lighter(0.12f))),
        .. States("ButtonRound", Round),
        ("Tab", () => Tab(false)),
        ("TabSelected", () => Tab(true)),
    ];

    private static IEnumerable<(string, Func<Picture>)> States(string name, Func<State, Picture> paint) =>
        Enum.GetValues<State>().Select(s => (s == State.Normal ? name : name + s, (Func<Picture>)(() => paint(s))));

    /// <summary>A plaque in a bronze moulding; the text comes from the view.</summary>
    private static Picture Plaque(State state, SKColor color)
    {
        var picture = Picture.Paint(144, 72, canvas =>
        {
            color = Tint(color, state);
            var box = new SKRect(4, 3, 140, 67);
            Frames.DropShadow(canvas, box, 8, state == State.Pressed ? 1.5f : 3, 0.5f);
            SKColor[] plate = state == State.Pressed
                ? [color.Darker(0.5f), color.Darker(0.25f), color.Darker(0.1f)]
                : [color.Lighter(0.3f), color, color.Darker(0.32f)];
            Frames.Plate(canvas, box, 8, plate);
            var inner = Frames.Moulding(canvas, box, 8, [.. Frames.Light.Select(c => Tint(c, state))]);
            if (state == State.Pressed)
                Frames.InnerShadow(canvas, inner, 5, 12, 0.6f);
            else
                Gloss(canvas, inner);
            Frames.Corners(canvas, inner, c => Frames.HookLine(c, 4, 12, Tint(Palette.BronzeLight, state).Fade(0.7f), 1.3f));
            if (state == State.Highlight)
                Glow(canvas, inner, 5);
        });
        return new Picture(picture.Bitmap) { Border = (26, 24, 26, 24) };
    }

    /// <summary>A round seal for a single icon.</summary>
    private static Picture Round(State state) => Picture.Paint(88, 88, canvas =>
    {
        var color = Tint(Palette.Lacquer, state);
        var box = new SKRect(5, 4, 83, 82);
        Frames.DropShadow(canvas, box, 39, 3, 0.5f);
        Frames.Plate(canvas, box, 39, state == State.Pressed ? [color.Darker(0.5f), color] : [color.Lighter(0.25f), color, color.Darker(0.4f)]);
        var inner = Frames.Moulding(canvas, box, 39, [.. Frames.Heavy.Select(c => Tint(c, state))]);
        if (state == State.Highlight)
            Glow(canvas, inner, 30);
    });

    private static Picture Tab(bool selected)
    {
        var picture = Picture.Paint(120, 60, canvas =>
        {
            // The lower edge lies outside, so that the tab stands on its panel.
            var box = new SKRect(3, selected ? 2 : 8, 117, 80);
            SKColor[] plate = selected ? [Palette.PaperLight, Palette.PaperLight] : [Palette.WoodLight, Palette.Wood];
            Frames.Plate(canvas, box, 9, plate);
            Frames.Moulding(canvas, box, 9, Frames.Light);
            if (!selected)
            {
                using var shade = SKShader.CreateLinearGradient(new SKPoint(0, 40), new SKPoint(0, 60), [SKColors.Transparent, SKColors.Black.Fade(0.45f)], SKShaderTileMode.Clamp);
                using var paint = new SKPaint { Shader = shade };
                canvas.DrawRect(8, 40, 104, 20, paint);
            }
        });
        return new Picture(picture.Bitmap) { Border = (24, 12, 24, 24) };
    }

    private static SKColor Tint(SKColor color, State state) => state switch
    {
        State.Highlight => color.Lighter(0.07f),
        State.Pressed => color.Darker(0.14f),
        State.Disabled => Grey(color),
        _ => color,
    };

    private static SKColor Grey(SKColor color)
    {
        var grey = (byte)(0.3f * color.Red + 0.55f * color.Green + 0.15f * color.Blue);
        return Palette.Mix(color, new SKColor((byte)Math.Min(255, grey + 20), (byte)Math.Min(255, grey + 14), grey, color.Alpha), 0.82f);
    }

    private static void Gloss(SKCanvas canvas, SKRect box)
    {
        var upper = new SKRect(box.Left + 2, box.Top + 2, box.Right - 2, box.MidY - 2);
        Frames.Plate(canvas, upper, 4, SKColors.White.Fade(0.2f), SKColors.White.Fade(0.03f));
    }

    private static void Glow(SKCanvas canvas, SKRect box, float radius)
    {
        canvas.Save();
        using var inner = new SKRoundRect(box, radius);
        canvas.ClipRoundRect(inner, SKClipOperation.Intersect, true);
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5);
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 8, Color = Palette.BronzeLight.Fade(0.42f), MaskFilter = filter };
        canvas.DrawRoundRect(box, radius, radius, paint);
        canvas.Restore();
    }
}
