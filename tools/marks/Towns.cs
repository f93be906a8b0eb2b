using SkiaSharp;
using Tools.Build;
using Tools.Paint;

namespace Tools.Marks;

/// <summary>Passes and cities as the map shows them, painted large and shown small.</summary>
public sealed class Towns(Brush brush)
{
    private const float Scale = 6;

    private static readonly SKColor _stone = new(150, 132, 108), _plaster = new(232, 216, 184), _tiles = new(58, 74, 82), _pillar = new(158, 44, 34);

    public static IEnumerable<(string Name, Func<Picture> Paint)> All =>
    [
        ("Point", () => Paint(40, 38, t => t.Pass())),
        ("City01", () => Paint(46, 40, t => t.Town(1))),
        ("City02", () => Paint(54, 48, t => t.Town(2))),
        ("City03", () => Paint(64, 58, t => t.Town(3))),
        ("City04", () => Paint(76, 70, t => t.Town(4))),
    ];

    private static Picture Paint(int width, int height, Action<Towns> paint) => Picture.Paint(width, height, canvas =>
    {
        canvas.Scale(1 / Scale);
        // The middle of the ground line is the origin.
        canvas.Translate(width * Scale / 2, height * Scale - 20);
        var brush = new Brush(canvas, width);
        using var shadow = Brush.Oval(8, 2, width * Scale * 0.44f, 15);
        brush.Soft(shadow, Palette.Ink.Fade(0.55f), 5);
        paint(new Towns(brush));
    });

    private void Pass()
    {
        Wall(-104, 104, 66);
        Gate(0, 44);
        Hall(0, -62, 66, 44, 1, _tiles);
        Banner(-74, -60);
        Banner(74, -60);
    }

    private void Town(int level)
    {
        float half = 78 + level * 26, wall = 30 + level * 7;
        switch (level)
        {
            case 1:
                Hall(-52, -22, 44, 36, 1, new SKColor(142, 108, 66));
                Hall(56, -22, 38, 32, 1, new SKColor(142, 108, 66));
                Hall(0, -34, 56, 46, 1, _tiles);
                break;
            case 2:
                Hall(-78, -34, 44, 38, 1, _tiles);
                Hall(78, -34, 44, 38, 1, _tiles);
                Hall(0, -48, 70, 46, 2, _tiles);
                break;
            case 3:
                Hall(-106, -40, 44, 42, 1, _tiles);
                Hall(106, -40, 44, 42, 1, _tiles);
                Hall(-52, -58, 48, 50, 1, new SKColor(70, 104, 84));
                Hall(52, -58, 48, 50, 1, new SKColor(70, 104, 84));
                Hall(0, -70, 78, 52, 2, _tiles);
                break;
            default:
                Hall(-142, -46, 46, 46, 2, _tiles);
                Hall(142, -46, 46, 46, 2, _tiles);
                Hall(-74, -66, 54, 52, 1, new SKColor(70, 104, 84));
                Hall(74, -66, 54, 52, 1, new SKColor(70, 104, 84));
                Hall(0, -80, 92, 54, 3, new SKColor(196, 142, 56));
                break;
        }
        Wall(-half, half, wall);
        Gate(0, wall * 0.72f);
        if (level > 1)
            Hall(0, -wall + 2, 34 + level * 5, 24, 1, _tiles);
    }

    private void Wall(float left, float right, float height)
    {
        using var wall = Brush.Polygon(new(left - 7, 0), new(left, -height), new(right, -height), new(right + 7, 0));
        brush.Body(wall, _stone, 6, 0.45f);
        brush.Inside(wall, () =>
        {
            for (var row = 0; row * 13 < height; row++)
            {
                for (var x = left + row % 2 * 13; x < right; x += 27)
                    brush.Stroke(Palette.Ink.Fade(0.35f), 3, new SKPoint(x, -row * 13 - 3), new SKPoint(x + 11, -row * 13 - 3), new SKPoint(x + 22, -row * 13 - 3));
            }
        });
        for (var x = left; x <= right - 12; x += 25)
        {
            using var tooth = Brush.Polygon(new(x, -height + 2), new(x, -height - 13), new(x + 14, -height - 13), new(x + 14, -height + 2));
            brush.Body(tooth, _stone.Lighter(0.1f), 4.4f);
        }
    }

    private void Gate(float x, float height)
    {
        using var arch = Brush.Curve(true, new(x - 17, 0), new(x - 18, -height * 0.6f), new(x, -height), new(x + 18, -height * 0.6f), new(x + 17, 0));
        brush.Fill(arch, new SKColor(58, 32, 28));
        brush.Outline(arch, 5, _pillar.Darker(0.3f));
        brush.Stroke(Palette.Bronze, 4, new SKPoint(x, -2), new SKPoint(x, -height * 0.5f), new SKPoint(x, -height + 5));
    }

    /// <summary>A hall of one or more storeys under bent roofs. Its floor lies at y.</summary>
    private void Hall(float x, float y, float half, float storey, int storeys, SKColor tiles)
    {
        for (var i = 0; i < storeys; i++)
        {
            float wall = storey * (i == 0 ? 0.62f : 0.42f), roof = storey * 0.62f;
            using var body = Brush.Polygon(new(x - half * 0.78f, y), new(x - half * 0.78f, y - wall), new(x + half * 0.78f, y - wall), new(x + half * 0.78f, y));
            brush.Body(body, _plaster, 5, 0.4f);
            var pillars = half > 50 ? 5 : 3;
            for (var k = 0; k < pillars; k++)
            {
                var px = x - half * 0.7f + half * 1.4f * k / (pillars - 1);
                brush.Stroke(_pillar, 9, new SKPoint(px, y + 1), new SKPoint(px, y - wall / 2), new SKPoint(px, y - wall));
            }
            y -= wall;
            Roof(x, y, half, roof, tiles);
            y -= roof * 0.72f;
            half *= 0.72f;
        }
        brush.Stroke(Palette.BronzeLight, 7, new SKPoint(x, y + storey * 0.1f), new SKPoint(x, y - 6), new SKPoint(x, y - 17));
    }

    private void Roof(float x, float y, float half, float height, SKColor tiles)
    {
        using var roof = Brush.Curve(true, new(x - half * 1.2f, y - 3), new(x - half * 0.8f, y - height * 0.3f), new(x - half * 0.5f, y - height), new(x + half * 0.5f, y - height), new(x + half * 0.8f, y - height * 0.3f), new(x + half * 1.2f, y - 3), new(x, y + 6));
        brush.Body(roof, tiles, 6, 0.5f);
        brush.Inside(roof, () =>
        {
            for (var i = -6; i <= 6; i++)
                brush.Stroke(tiles.Lighter(0.3f).Fade(0.8f), 3, new SKPoint(x + i * half * 0.08f, y - height), new SKPoint(x + i * half * 0.12f, y - height * 0.4f), new SKPoint(x + i * half * 0.19f, y + 4));
        });
        brush.Stroke(tiles.Darker(0.4f), 9, new SKPoint(x - half * 0.6f, y - height - 3), new SKPoint(x, y - height), new SKPoint(x + half * 0.6f, y - height - 3));
        brush.Stroke(Palette.Bronze, 6, new SKPoint(x - half * 1.22f, y - 9), new SKPoint(x, y + 5), new SKPoint(x + half * 1.22f, y - 9));
    }

    private void Banner(float x, float y)
    {
        brush.Stroke(Palette.Wood, 6, new SKPoint(x, y + 6), new SKPoint(x, y - 30), new SKPoint(x, y - 64));
        using var cloth = Brush.Polygon(new(x, y - 64), new(x + 30, y - 56), new(x, y - 40));
        brush.Body(cloth, _pillar, 4);
    }
}
