using SkiaSharp;
using Tools.Paint;

namespace Tools.People;

// Beasts that belong to a tale.
public static partial class Backdrop
{
    private static void Elephant(Brush brush, SKColor hide)
    {
        using (var back = Brush.Curve(true, new(-40, 500), new(-30, 190), new(60, 92), new(220, 66), new(360, 96), new(430, 200), new(420, 500)))
            brush.Body(back, hide.Darker(0.12f), 6, 0.4f);
        using (var trunk = Brush.Curve(true, new(396, 150), new(454, 168), new(470, 250), new(452, 330), new(462, 392), new(492, 400), new(494, 428), new(446, 432), new(420, 390), new(414, 320), new(410, 250)))
            brush.Body(trunk, hide, 5.5f, 0.45f);
        for (var y = 216f; y < 380; y += 22)
            brush.Stroke(hide.Darker(0.5f), 5, new SKPoint(414, y + 4), new SKPoint(434, y + 9), new SKPoint(458, y));
        using (var tusk = Brush.Curve(true, new(392, 246), new(414, 258), new(452, 262), new(486, 226), new(466, 292), new(420, 300), new(388, 280)))
            brush.Body(tusk, new SKColor(250, 240, 212), 4.4f, 0.3f);
        using (var head = Brush.Curve(true, new(318, 86), new(366, 52), new(426, 72), new(456, 132), new(446, 210), new(404, 262), new(346, 252), new(312, 180)))
            brush.Body(head, hide.Lighter(0.06f), 6, 0.4f);
        using (var ear = Brush.Curve(true, new(344, 100), new(296, 78), new(262, 120), new(264, 200), new(306, 262), new(342, 232), new(356, 160)))
            brush.Body(ear, hide.Darker(0.08f), 5.5f, 0.4f);
        using var eye = Brush.Oval(406, 148, 8, 9);
        brush.Fill(eye, Palette.Ink);
        using var light = Brush.Oval(404, 145, 2.6f, 2.6f);
        brush.Fill(light, SKColors.White);
        brush.Stroke(Palette.Ink, 5, new SKPoint(390, 136), new SKPoint(406, 130), new SKPoint(422, 138));
    }

    /// <summary>A lord's jest: the face as long as the man's, and his name on it.</summary>
    private static void Donkey(Brush brush, Look look)
    {
        SKColor hide = new(146, 130, 118), muzzle = new(226, 214, 196);
        using (var neck = Brush.Curve(true, new(340, 500), new(350, 280), new(372, 150), new(452, 150), new(500, 300), new(510, 500)))
            brush.Body(neck, hide.Darker(0.15f), 5.5f, 0.4f);
        foreach (var (x, lean) in new[] { (380f, -16f), (440f, 18f) })
        {
            using var ear = Brush.Curve(true, new(x - 18, 110), new(x - 20 + lean, 40), new(x + lean * 1.6f, -16), new(x + 20 + lean, 44), new(x + 18, 110));
            brush.Body(ear, hide, 5);
            using var inner = Brush.Curve(true, new(x - 7, 96), new(x - 8 + lean, 44), new(x + lean * 1.5f, 8), new(x + 9 + lean, 46), new(x + 7, 96));
            brush.Fill(inner, new SKColor(206, 160, 146));
        }
        using (var head = Brush.Curve(true, new(362, 96), new(410, 76), new(458, 96), new(472, 170), new(456, 290), new(446, 362), new(410, 378), new(374, 362), new(364, 290), new(348, 170)))
            brush.Body(head, hide.Lighter(0.05f), 5.5f, 0.4f);
        using (var nose = Brush.Curve(true, new(368, 318), new(410, 300), new(452, 318), new(450, 362), new(410, 380), new(370, 362)))
            brush.Body(nose, muzzle, 4.4f);
        foreach (var x in new[] { 392f, 428f })
        {
            using var nostril = Brush.Oval(x, 344, 6, 8);
            brush.Fill(nostril, Palette.Ink);
        }
        foreach (var x in new[] { 364f, 456f })
        {
            using var white = Brush.Oval(x, 148, 13, 14);
            brush.Body(white, muzzle, 3.4f);
            using var eye = Brush.Oval(x, 150, 8, 9);
            brush.Fill(eye, Palette.Ink);
        }
        using (var slip = Brush.Polygon(new(382, 112), new(438, 112), new(440, 314), new(380, 314)))
            brush.Body(slip, Palette.PaperLight, 4, 0.12f);
        Write(brush, look, "诸葛子瑜", 48, 116, new SKColor(36, 26, 30));
    }

    /// <summary>A horse of the western pastures looks over his shoulder.</summary>
    private static void Steed(Brush brush)
    {
        brush.Canvas.Save();
        brush.Canvas.Translate(500, 168);
        brush.Canvas.Scale(-1.5f, 1.5f);
        new Horse(brush, new SKColor(150, 84, 48), new SKColor(48, 32, 30)) { Marks = 1 }.Paint(null);
        brush.Canvas.Restore();
    }
}
