using SkiaSharp;
using Tools.Build;
using Tools.Paint;

namespace Tools.Scenes;

/// <summary>Halls from inside: pillars that lead the eye to the far wall.</summary>
public static class Room
{
    public enum Kind { Court, Study }

    public static Picture Paint(int width, int height, Kind kind) => Picture.Paint(width, height, canvas =>
    {
        var brush = new Brush(canvas, 21 + (int)kind);
        var (wall, floor, pillar) = kind switch
        {
            Kind.Court => (new SKColor(126, 98, 66), new SKColor(104, 74, 52), new SKColor(96, 46, 36)),
            _ => (new SKColor(72, 66, 66), new SKColor(74, 54, 44), new SKColor(66, 42, 34)),
        };
        float left = width * 0.27f, right = width * 0.73f, top = height * 0.13f, foot = height * 0.66f, middle = width / 2f;
        Fill(brush, wall.Darker(0.45f), new(0, 0), new(width, 0), new(width, height), new(0, height));
        Fill(brush, floor, new(left, foot), new(right, foot), new(width, height), new(0, height));
        for (var i = -8; i <= 8; i++)
            brush.Stroke(floor.Darker(0.45f).Fade(0.7f), 3, new SKPoint(middle + i * 28, foot), new SKPoint(middle + i * 44, (foot + height) / 2), new SKPoint(middle + i * 70, height));
        using (var back = Brush.Polygon(new(left, top), new(right, top), new(right, foot), new(left, foot)))
            brush.Fill(back, SKShader.CreateRadialGradient(new SKPoint(middle, foot - 60), width * 0.3f, [wall.Lighter(0.4f), wall, wall.Darker(0.35f)], SKShaderTileMode.Clamp));
        switch (kind)
        {
            case Kind.Court:
                Screen(brush, left + 60, right - 60, top + 34, foot - 4);
                Table(brush, middle, foot + 56, 150);
                break;
            default:
                Window(brush, middle, top + 34, foot - 30);
                Shelves(brush, left + 6, middle - 128, top + 26, foot);
                Shelves(brush, middle + 128, right - 6, top + 26, foot);
                Table(brush, middle, foot + 74, 190);
                break;
        }
        for (var i = 3; i >= 0; i--)
        {
            var near = 1 - i / 4f;
            float y = foot + (height - foot) * near * near * 1.1f, half = 9 + 17 * near;
            foreach (var side in new[] { -1, 1 })
                Pillar(brush, middle + side * (width * 0.235f + width * 0.25f * near * near), y, half, pillar.Darker(0.3f - near * 0.3f));
        }
        for (var i = 0; i < 3; i++)
            Fill(brush, Palette.Wood.Lighter(0.1f - i * 0.03f), new(0, i * 17), new(width, i * 17), new(width, i * 17 + 13), new(0, i * 17 + 13));
        Curtain(brush, width, pillar);
        using var dark = SKShader.CreateRadialGradient(new SKPoint(middle, height * 0.5f), width * 0.62f, [new SKColor(255, 190, 110, 50), new SKColor(20, 8, 10, 0), new SKColor(14, 6, 10, 200)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = dark };
        canvas.DrawRect(0, 0, width, height, paint);
    });

    private static void Fill(Brush brush, SKColor color, params ReadOnlySpan<SKPoint> points)
    {
        using var shape = Brush.Polygon(points);
        brush.Fill(shape, color);
    }

    private static void Body(Brush brush, SKColor color, float left, float top, float right, float bottom, float line = 3)
    {
        using var shape = Brush.Polygon(new(left, top), new(right, top), new(right, bottom), new(left, bottom));
        brush.Body(shape, color, line, 0.45f);
    }

    private static void Pillar(Brush brush, float x, float foot, float half, SKColor color)
    {
        using var shaft = Brush.Polygon(new(x - half, 0), new(x + half, 0), new(x + half, foot), new(x - half, foot));
        brush.Fill(shaft, SKShader.CreateLinearGradient(new SKPoint(x - half, 0), new SKPoint(x + half, 0), [color.Darker(0.3f), color.Lighter(0.3f), color, color.Darker(0.6f)], [0, 0.3f, 0.6f, 1], SKShaderTileMode.Clamp));
        brush.Outline(shaft, 2.4f);
        Body(brush, new SKColor(140, 124, 106), x - half * 1.4f, foot - half * 0.5f, x + half * 1.4f, foot + half * 0.3f, 2.4f);
        Body(brush, Palette.Bronze, x - half * 1.08f, 58, x + half * 1.08f, 58 + half * 0.7f, 2);
    }

    /// <summary>A folding screen with a painted landscape.</summary>
    private static void Screen(Brush brush, float left, float right, float top, float bottom)
    {
        Body(brush, Palette.Wood, left - 5, top - 5, right + 5, bottom);
        Body(brush, new SKColor(212, 178, 112), left, top, right, bottom - 8, 2);
        using var leaf = Brush.Polygon(new(left, top), new(right, top), new(right, bottom - 8), new(left, bottom - 8));
        brush.Inside(leaf, () =>
        {
            for (var i = 0; i < 6; i++)
            {
                float x = left + (right - left) * (i + 0.5f) / 6, h = (bottom - top) * brush.Random(0.3f, 0.7f);
                using var hill = Brush.Curve(true, new(x - 50, bottom), new(x - 20, bottom - h * 0.7f), new(x, bottom - h), new(x + 24, bottom - h * 0.6f), new(x + 54, bottom));
                brush.Soft(hill, Palette.Mix(Palette.Azurite, Palette.Malachite, brush.Random(0, 1)).Fade(0.75f), 2);
            }
            using var sun = Brush.Oval(right - (right - left) * 0.24f, top + (bottom - top) * 0.24f, 13, 13);
            brush.Fill(sun, Palette.LacquerLight);
        });
        for (var i = 1; i < 4; i++)
            brush.Stroke(Palette.Wood, 6, new SKPoint(left + (right - left) * i / 4, top), new SKPoint(left + (right - left) * i / 4, (top + bottom) / 2), new SKPoint(left + (right - left) * i / 4, bottom - 6));
    }

    private static void Table(Brush brush, float x, float y, float half)
    {
        foreach (var side in new[] { -1, 1 })
            Body(brush, new SKColor(82, 44, 34), x + side * half * 0.86f - 8, y, x + side * half * 0.86f + 8, y + 46);
        using var top = Brush.Polygon(new(x - half * 0.88f, y - 18), new(x + half * 0.88f, y - 18), new(x + half, y + 10), new(x - half, y + 10));
        brush.Body(top, new SKColor(124, 62, 42), 3);
        Body(brush, Palette.PaperLight, x - 40, y - 14, x + 30, y + 2, 2);
        brush.Stroke(Palette.Bronze, 8, new SKPoint(x + half * 0.6f, y - 4), new SKPoint(x + half * 0.6f, y - 22), new SKPoint(x + half * 0.6f, y - 42));
        new Silhouettes(brush.Canvas, 3).Fire(x + half * 0.6f, y - 42, 9);
    }

    /// <summary>A round lattice window, and the moon behind it.</summary>
    private static void Window(Brush brush, float x, float top, float bottom)
    {
        float y = (top + bottom) / 2, radius = (bottom - top) / 2;
        using var opening = Brush.Oval(x, y, radius, radius);
        brush.Fill(opening, SKShader.CreateLinearGradient(new SKPoint(0, top), new SKPoint(0, bottom), [new SKColor(30, 44, 78), new SKColor(116, 134, 156)], SKShaderTileMode.Clamp));
        brush.Inside(opening, () =>
        {
            using var moon = Brush.Oval(x + radius * 0.34f, y - radius * 0.3f, radius * 0.24f, radius * 0.24f);
            brush.Fill(moon, new SKColor(248, 242, 214));
            for (var i = 0; i < 5; i++)
                brush.Stroke(Palette.Ink.Fade(0.8f), 5, new SKPoint(x - radius + i * 13, y + radius), new SKPoint(x - radius * 0.7f + i * 10, y), new SKPoint(x - radius * 0.8f + i * 30, y - radius));
            for (var i = -2; i <= 2; i++)
            {
                brush.Stroke(Palette.Wood, 5, new SKPoint(x + i * radius * 0.4f, top), new SKPoint(x + i * radius * 0.4f, y), new SKPoint(x + i * radius * 0.4f, bottom));
                brush.Stroke(Palette.Wood, 5, new SKPoint(x - radius, y + i * radius * 0.4f), new SKPoint(x, y + i * radius * 0.4f), new SKPoint(x + radius, y + i * radius * 0.4f));
            }
        });
        brush.Outline(opening, 11, Palette.Wood);
        brush.Outline(opening, 4, Palette.Bronze);
    }

    private static void Shelves(Brush brush, float left, float right, float top, float bottom)
    {
        Body(brush, new SKColor(58, 38, 32), left, top, right, bottom);
        for (var row = 0; row < 5; row++)
        {
            var y = top + (bottom - top) * (row + 1) / 5;
            for (var x = left + 8; x < right - 14; x += 13)
            {
                using var roll = Brush.Oval(x + 4, y - 11 - brush.Random(0, 9), 6, 6);
                brush.Body(roll, Palette.Mix(Palette.Paper, Palette.Ochre, brush.Random(0, 1)), 1.6f);
            }
            Body(brush, new SKColor(96, 62, 46), left, y - 5, right, y, 1.6f);
        }
    }

    private static void Curtain(Brush brush, float width, SKColor color)
    {
        for (var i = 0; i < 7; i++)
        {
            float x = width * i / 7, w = width / 7;
            using var swag = Brush.Curve(true, new(x, 44), new(x + w, 44), new(x + w * 0.86f, 76), new(x + w * 0.5f, 96), new(x + w * 0.14f, 76));
            brush.Body(swag, color, 2.6f, 0.6f);
            brush.Stroke(Palette.BronzeLight, 4, new SKPoint(x + w * 0.08f, 66), new SKPoint(x + w * 0.5f, 94), new SKPoint(x + w * 0.92f, 66));
        }
    }
}
