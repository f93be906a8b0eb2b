using SkiaSharp;
using Tools.Build;
using Tools.Paint;

namespace Tools.Ui;

/// <summary>Signs for buttons: cut out of bronze, with an ink line. They are drawn on 64 x 64.</summary>
public static class Signs
{
    private static readonly (string Name, string Path)[] _signs =
    [
        ("IconHouse", "M4 30 Q18 22 32 6 Q46 22 60 30 L56 35 H52 V56 H38 V42 H26 V56 H12 V35 H8 Z"),
        ("IconPeople", "M32 6 A11 11 0 1 1 31.9 6 Z M10 56 Q10 32 32 32 Q54 32 54 56 Z"),
        ("IconSword", "M52 6 L58 12 L30 42 L36 48 L31 53 L24 46 L13 57 L7 51 L18 40 L11 33 L16 28 L22 34 Z"),
        ("IconShield", "M32 5 L56 13 Q57 42 32 59 Q7 42 8 13 Z M32 14 L17 19 Q18 38 32 49 Z"),
        ("IconCoin", "M32 6 A26 26 0 1 1 31.9 6 Z M23 23 V41 H41 V23 Z"),
        ("IconGrain", "M29 58 Q30 30 28 12 L34 12 Q34 34 35 58 Z M30 22 Q14 20 12 6 Q28 8 30 22 Z M34 22 Q50 20 52 6 Q36 8 34 22 Z M30 36 Q14 34 12 20 Q28 22 30 36 Z M34 36 Q50 34 52 20 Q36 22 34 36 Z M30 50 Q14 48 12 34 Q28 36 30 50 Z M34 50 Q50 48 52 34 Q36 36 34 50 Z"),
        ("IconFlag", "M12 4 H18 V60 H12 Z M20 7 Q34 15 56 8 L50 21 L56 35 Q34 41 20 33 Z"),
        ("IconHeart", "M32 56 Q4 36 8 19 Q13 5 26 11 L32 18 L38 11 Q51 5 56 19 Q60 36 32 56 Z"),
        ("IconStar", "M32 4 L40 23 L60 25 L45 38 L50 58 L32 47 L14 58 L19 38 L4 25 L24 23 Z"),
        ("IconSeal", "M25 4 H39 V12 Q39 18 43 22 H46 V30 H18 V22 H21 Q25 18 25 12 Z M8 33 H56 V58 H8 Z M17 41 V50 H47 V41 Z"),
        ("IconLock", "M14 27 V21 A18 18 0 0 1 50 21 V27 H56 V59 H8 V27 Z M23 27 H41 V21 A9 9 0 0 0 23 21 Z M28 36 V50 H36 V36 Z"),
        ("IconHammer", "M6 10 H42 L58 20 L42 28 H37 V59 H26 V28 H6 Z"),
        ("IconMap", "M5 14 L22 7 L42 14 L59 7 V50 L42 57 L22 50 L5 57 Z M20.5 15 V43 H24 V15 Z M40 21 V49 H43.5 V21 Z"),
    ];

    public static IEnumerable<(string Name, Func<Picture> Paint)> All =>
    [
        .. _signs.Select(s => (s.Name, (Func<Picture>)(() => Sign(s.Path)))),
        ("IconGear", () => Sign(Gear())),
        ("IconFan", () => Sign(Fan())),
    ];

    private static Picture Sign(string path) => Picture.Paint(64, 64, canvas =>
    {
        var brush = new Brush(canvas);
        using var drawn = SKPath.ParseSvgPathData(path)!;
        using var builder = new SKPathBuilder(drawn) { FillType = SKPathFillType.EvenOdd };
        using var sign = builder.Detach();
        canvas.Translate(0, 2);
        brush.Soft(sign, SKColors.Black.Fade(0.5f), 1.6f);
        canvas.Translate(0, -2);
        brush.Outline(sign, 4.4f, Palette.Ink.Fade(0.9f));
        brush.Fill(sign, SKShader.CreateLinearGradient(new SKPoint(0, 4), new SKPoint(0, 60), [Palette.PaperLight, Palette.BronzeLight, Palette.Bronze], SKShaderTileMode.Clamp));
    });

    private static string Gear()
    {
        var path = "M";
        for (var i = 0; i < 32; i++)
        {
            var (sin, cos) = MathF.SinCos((i - 0.5f) * MathF.Tau / 32);
            var r = i % 4 < 2 ? 28 : 21;
            path += FormattableString.Invariant($"{32 + cos * r:0.0} {32 + sin * r:0.0} L");
        }
        return path[..^1] + "Z M32 23 A9 9 0 1 1 31.9 23 Z";
    }

    /// <summary>Five feathers over a handle.</summary>
    private static string Fan()
    {
        var path = "M29 43 H35 V61 H29 Z";
        for (var i = -2; i <= 2; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 0.4f);
            string At(float side, float up) => FormattableString.Invariant($"{32 + cos * side + sin * up:0.0} {46 - cos * up + sin * side:0.0} ");
            path += $"M{At(0, 6)}Q{At(-7, 22)}{At(-5, 31)}Q{At(-3, 37)}{At(0, 38)}Q{At(3, 37)}{At(5, 31)}Q{At(7, 22)}{At(0, 6)}Z";
        }
        return path;
    }
}
