using SkiaSharp;
using Tools.Paint;

namespace Tools.People;

// What stands beside a head with words on it: a flag, a stone, a gate's name, a board of honour.
public static partial class Backdrop
{
    private const float SignMiddle = 412;

    private static readonly string[] _signs = ["军旗", "石碑", "城楼", "匾额"];

    internal static bool HasSign(Look look) => look.First(_signs) is not null;

    /// <summary>Paints it on the right, where no weapon stands.</summary>
    private static void PaintSign(Brush brush, Look look)
    {
        if (look.First(_signs) is not { } sign)
            return;
        var word = look.WrittenOn(sign);
        var letter = word.Length switch { 1 => 92f, 2 => 80, 3 => 66, _ => 54 };
        var high = letter * word.Length;
        switch (sign)
        {
            case "军旗":
                var top = word.Length == 1 ? 48 : 26;
                FlagOf(brush, look, high + 2 * top);
                Write(brush, look, word, letter, top, Palette.PaperLight);
                break;
            case "石碑":
                Stone(brush, high);
                Write(brush, look, word, letter, 44, new SKColor(148, 30, 28));
                break;
            case "城楼":
                GateTower(brush, high);
                Write(brush, look, word, letter, 62, new SKColor(244, 204, 112));
                break;
            default:
                Board(brush, 14, high + 24);
                Write(brush, look, word, letter, 26, new SKColor(244, 204, 112));
                break;
        }
    }

    private static void Write(Brush brush, Look look, string word, float letter, float top, SKColor color)
    {
        brush.Canvas.Save();
        if (look.IsMirrored)
            brush.Canvas.Scale(-1, 1, SignMiddle, 0);
        // No hand sets one letter exactly below the other.
        using var outline = Lettering.Outline(word, letter, i => new SKPoint(SignMiddle + (look.Variant(5, 90 + i) - 2) * letter * 0.014f, top + letter * (i + 0.87f + (look.Variant(3, 94 + i) - 1) * 0.02f)));
        Lettering.Write(brush, outline, letter, color);
        brush.Canvas.Restore();
    }

    private static void FlagOf(Brush brush, Look look, float high)
    {
        var cloth = Palette.Mix(look.Cloth, look.Cloth.Red > 180 && look.Cloth.Green > 180 ? Palette.Indigo : look.Cloth, 0.8f).Darker(0.12f);
        brush.Stroke(Palette.Ink, 17, new SKPoint(466, -30), new SKPoint(468, 240), new SKPoint(470, 520));
        brush.Stroke(new SKColor(124, 78, 50), 10, new SKPoint(466, -30), new SKPoint(468, 240), new SKPoint(470, 520));
        brush.Stroke(new SKColor(124, 78, 50), 13, new SKPoint(336, 8), new SKPoint(410, 4), new SKPoint(484, 8));
        // It hangs from a bar; the foot is cut in flames and moves in the wind.
        using var edge = Brush.Curve(true, new(350, 8), new(410, 12), new(462, 8), new(458, high * 0.5f), new(466, high), new(446, high + 34), new(432, high + 4), new(408, high + 40), new(386, high + 4), new(366, high + 32), new(350, high - 4), new(358, high * 0.5f));
        brush.Body(edge, look.Trim.Darker(0.1f), 4.4f, 0.4f);
        using var field = Brush.Curve(true, new(362, 18), new(411, 22), new(452, 18), new(448, high * 0.5f), new(454, high - 10), new(410, high - 6), new(362, high - 14), new(369, high * 0.5f));
        brush.Body(field, cloth, 0, 0.45f);
        brush.Inside(edge, () =>
        {
            foreach (var x in new[] { 376f, 440f })
                brush.Stroke(Palette.Ink.Fade(0.3f), 13, new SKPoint(x, 0), new SKPoint(x + 8, high * 0.5f), new SKPoint(x - 4, high + 30));
        });
    }

    private static void Stone(Brush brush, float high)
    {
        using var stone = Brush.Curve(true, new(358, 500), new(356, 200), new(358, 60), new(376, 24), new(412, 14), new(448, 24), new(466, 60), new(468, 200), new(466, 500));
        brush.Body(stone, new SKColor(168, 166, 156), 5, 0.5f);
        brush.Stroke(new SKColor(104, 102, 98), 5, new SKPoint(366, 60), new SKPoint(365, 180), new SKPoint(367, 300));
        for (var i = 0; i < 14; i++)
        {
            using var moss = Brush.Oval(brush.Random(362, 462), 60 + high + brush.Random(0, 190), brush.Random(6, 18), brush.Random(3, 9));
            brush.Soft(moss, new SKColor(96, 116, 74, 130), 3);
        }
    }

    /// <summary>A wall behind him, and the tower of its gate beside his head.</summary>
    private static void GateTower(Brush brush, float high)
    {
        var foot = 62 + high + 12;
        brush.Canvas.Save();
        brush.Canvas.Translate(0, 480);
        var buildings = new Buildings(brush);
        buildings.Wall(-40, 520, 480 - foot);
        brush.Canvas.Restore();
        using (var body = Brush.Polygon(new(346, 52), new(478, 52), new(478, foot), new(346, foot)))
            brush.Body(body, new SKColor(150, 44, 36), 4.5f, 0.4f);
        Board(brush, 54, high + 16);
        buildings.Roof(SignMiddle, 52, 74, 50, new SKColor(58, 74, 82));
    }

    private static void Board(Brush brush, float top, float high)
    {
        using var board = Brush.Polygon(new(SignMiddle - 50, top), new(SignMiddle + 50, top), new(SignMiddle + 50, top + high), new(SignMiddle - 50, top + high));
        brush.Body(board, new SKColor(44, 34, 46), 5, 0.3f);
        brush.Outline(board, 6, new SKColor(206, 156, 70));
    }
}
