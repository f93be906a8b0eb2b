using SkiaSharp;
using Tools.Build;
using Tools.Paint;

namespace Tools.Map;

/// <summary>The piece of road that the map repeats along every road of the data: a light track, and a stroke of earth with a gap.</summary>
public static class Roads
{
    private const int Length = 52, Breadth = 24, Fineness = 4;

    public static (string Name, Func<Picture> Paint) Piece => ("Road", () => Picture.Paint(Length / Fineness, Breadth / Fineness, canvas =>
    {
        using var track = new SKPaint { IsAntialias = true, Color = Palette.PaperLight.Fade(0.5f) };
        canvas.DrawRect(new SKRect(-1, 0.9f, Length, 5.1f), track);
        using var earth = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 1.9f, StrokeCap = SKStrokeCap.Round, Color = new SKColor(122, 72, 42, 215) };
        canvas.DrawLine(2.6f, 3, 10, 3, earth);
    }, Fineness));
}
