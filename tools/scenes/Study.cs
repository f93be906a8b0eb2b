using SkiaSharp;
using Tools.Paint;

namespace Tools.Scenes;

/// <summary>A scholar's room at night: books to the ceiling, the moon in a round window, a lamp on the desk.</summary>
public sealed class Study(SKCanvas canvas) : Interior(canvas)
{
    private const float DeskTop = Floor - 1.2f, Near = 5.9f, Far = 7.3f, Half = 1.9f;

    private static readonly SKColor _wood = new(92, 50, 34);

    protected override float End => 9.6f;

    protected override float[] Pillars => [8.8f, 6.6f, 4.9f];

    protected override SKColor Lacquer => new(86, 46, 34);

    protected override SKColor Day => new(112, 138, 170);

    protected override SKColor[] Wall => [new(176, 128, 84), new(112, 74, 52), new(44, 28, 28)];

    protected override bool HasCarpet => false;

    protected override void PaintEnd()
    {
        Shelf(-Row, -1.75f);
        Shelf(1.75f, Row);
        Window(At(0, -0.2f, End), 150);
    }

    private void Window(SKPoint middle, float radius)
    {
        using var opening = Brush.Oval(middle.X, middle.Y, radius, radius);
        _brush.Fill(opening, SKShader.CreateLinearGradient(new SKPoint(0, middle.Y - radius), new SKPoint(0, middle.Y + radius), [new SKColor(24, 38, 72), new SKColor(70, 98, 134), new SKColor(150, 168, 178)], SKShaderTileMode.Clamp));
        _brush.Inside(opening, () =>
        {
            using (var halo = Brush.Oval(middle.X + 52, middle.Y - 52, 62, 62))
                _brush.Soft(halo, new SKColor(250, 244, 214).Fade(0.4f), 24);
            using (var moon = Brush.Oval(middle.X + 52, middle.Y - 52, 33, 33))
                _brush.Fill(moon, new SKColor(252, 246, 222));
            using (var hills = Brush.Curve(true, new(middle.X - 170, middle.Y + 96), new(middle.X - 80, middle.Y + 44), new(middle.X - 20, middle.Y + 84), new(middle.X + 70, middle.Y + 56), new(middle.X + 170, middle.Y + 104), new(middle.X, middle.Y + 240)))
                _brush.Soft(hills, new SKColor(44, 62, 84), 3);
            // Bamboo before the window.
            var bamboo = new SKColor(22, 34, 36);
            for (var i = 0; i < 4; i++)
            {
                float x = middle.X - 128 + i * 27, lean = 12 + i * 5;
                Line(bamboo, 7 - i, new(x, middle.Y + radius), new(x + lean, middle.Y - radius));
                for (var leaf = 0; leaf < 11; leaf++)
                {
                    float t = _brush.Random(0, 1), y = middle.Y + radius - t * 2 * radius, length = _brush.Random(26, 46), turn = _brush.Random(0.1f, 0.9f) * (_brush.Random(2) == 0 ? 1 : -1);
                    float from = x + lean * t;
                    _brush.Stroke(bamboo, 7, new SKPoint(from, y), new SKPoint(from + turn * length * 0.6f, y + length * 0.2f), new SKPoint(from + turn * length, y + length * 0.7f));
                }
            }
            // A lattice of squares, open in the middle.
            foreach (var side in new[] { -1, 1 })
            {
                foreach (var far in new[] { 0.5f, 0.78f })
                {
                    Line(_wood.Darker(0.3f), 6, new(middle.X + side * radius * far, middle.Y - radius), new(middle.X + side * radius * far, middle.Y + radius));
                    Line(_wood.Darker(0.3f), 6, new(middle.X - radius, middle.Y + side * radius * far), new(middle.X + radius, middle.Y + side * radius * far));
                }
            }
        });
        _brush.Outline(opening, 17, _wood);
        _brush.Outline(opening, 4, _gold.Darker(0.15f));
    }

    /// <summary>Rolls, stacked books, here and there a vessel.</summary>
    private void Shelf(float left, float right)
    {
        const int Rows = 6;
        SKPoint a = At(left, -2.5f, End), b = At(right, Floor, End);
        using (var back = Brush.Polygon(a, new(b.X, a.Y), b, new(a.X, b.Y)))
            _brush.Fill(back, new SKColor(40, 24, 22));
        var high = (b.Y - a.Y) / Rows;
        for (var row = 0; row < Rows; row++)
        {
            var foot = a.Y + (row + 1) * high - 7;
            for (var x = a.X + 14; x < b.X - 57;)
            {
                switch (_brush.Random(6))
                {
                    case 0:
                        Vessel(x + 16, foot);
                        x += 38;
                        break;
                    case < 3:
                        x += Books(x, foot, high - 22);
                        break;
                    default:
                        x += Rolls(x, foot);
                        break;
                }
            }
            Line(_wood.Lighter(0.14f), 8, new(a.X, foot + 4), new(b.X, foot + 4));
            Line(_gold.Fade(0.4f), 1.6f, new(a.X, foot), new(b.X, foot));
        }
        foreach (var x in new[] { a.X, b.X })
            Line(_wood, 12, new(x, a.Y - 6), new(x, b.Y));
        Line(_wood.Lighter(0.1f), 13, new(a.X - 6, a.Y), new(b.X + 6, a.Y));
    }

    private float Rolls(float x, float foot)
    {
        const float Size = 8.5f;
        for (var row = 0; row < 3; row++)
        {
            for (var i = 0; i < 3 - row; i++)
            {
                var (at, y) = (x + Size + i * 2 * Size + row * Size, foot - Size - row * Size * 1.74f);
                using var roll = Brush.Oval(at, y, Size, Size);
                _brush.Body(roll, Palette.Mix(Palette.Paper, Palette.Ochre, _brush.Random(0, 0.8f)), 1.6f, 0.5f);
                using var core = Brush.Oval(at, y, 2.6f, 2.6f);
                _brush.Fill(core, Palette.Lacquer);
            }
        }
        return 6 * Size + 5;
    }

    private float Books(float x, float foot, float most)
    {
        var width = _brush.Random(36, 48f);
        for (float y = foot, top = foot - _brush.Random(most * 0.4f, most); y > top; y -= 9)
        {
            var shift = _brush.Random(-2, 2f);
            using var book = Brush.Polygon(new(x + shift, y), new(x + shift, y - 8), new(x + shift + width, y - 8), new(x + shift + width, y));
            _brush.Body(book, _brush.Random(3) switch { 0 => Palette.Indigo, 1 => new SKColor(110, 84, 52), _ => new SKColor(70, 92, 92) }, 1.2f);
            Line(Palette.PaperLight.Fade(0.8f), 3, new(x + shift + width * 0.7f, y - 4), new(x + shift + width - 3, y - 4));
        }
        return width + 6;
    }

    protected override void PaintInside()
    {
        using (var shade = Face(At(-Half - 0.3f, Floor, Far), At(Half + 0.3f, Floor, Far), At(Half + 0.4f, Floor, Near - 0.3f), At(-Half - 0.4f, Floor, Near - 0.3f)))
            _brush.Soft(shade, _dark.Fade(0.6f), 18);
        foreach (var side in new[] { -1, 1 })
        {
            using var leg = Face(At(side * (Half - 0.1f), DeskTop, Near), At(side * (Half - 0.34f), DeskTop, Near), At(side * (Half - 0.3f), Floor, Near), At(side * (Half - 0.02f), Floor, Near));
            _brush.Body(leg, _wood.Darker(0.2f), 0, 0.5f);
        }
        using (var top = Face(At(-Half, DeskTop, Far), At(Half, DeskTop, Far), At(Half, DeskTop, Near), At(-Half, DeskTop, Near)))
            _brush.Fill(top, SKShader.CreateLinearGradient(At(-Half, 0, Near), At(Half, 0, Near), [_wood.Lighter(0.1f), _wood.Lighter(0.2f), _wood.Lighter(0.5f)], SKShaderTileMode.Clamp));
        using (var apron = Face(At(-Half, DeskTop, Near), At(Half, DeskTop, Near), At(Half, DeskTop + 0.2f, Near), At(-Half, DeskTop + 0.2f, Near)))
        {
            _brush.Body(apron, _wood, 0, 0.5f);
            _brush.Outline(apron, 3, _gold.Darker(0.25f));
        }
        Writing();
        var unit = 1000 / Near;
        foreach (var (x, tall) in new[] { (-1.34f, 0.62f), (-1.26f, 0.7f), (-1.2f, 0.58f) })
            Line(new SKColor(196, 160, 104), 5, At(-1.27f, DeskTop - 0.1f, 6.6f), At(x, DeskTop - tall, 6.6f));
        var pot = At(-1.27f, DeskTop, 6.6f);
        using (var jar = Brush.Curve(true, new(pot.X - 20, pot.Y), new(pot.X - 18, pot.Y - 42), new(pot.X + 18, pot.Y - 42), new(pot.X + 20, pot.Y)))
            _brush.Body(jar, Palette.Jade, 2, 0.6f);
        Lamp(At(1.3f, DeskTop, 6.6f), unit * 0.5f);
    }

    /// <summary>An open scroll with lines of writing, and its ink stone.</summary>
    private void Writing()
    {
        using (var paper = Face(At(-0.78f, DeskTop, 7.05f), At(0.62f, DeskTop, 7.05f), At(0.66f, DeskTop, 6.15f), At(-0.84f, DeskTop, 6.15f)))
            _brush.Body(paper, new SKColor(240, 226, 190), 1.6f, 0.3f);
        for (var i = 0; i < 13; i++)
        {
            var x = -0.68f + i * 0.1f;
            for (var word = 0; word < 6 - (i == 0 ? 3 : 0); word++)
            {
                var z = 6.95f - word * 0.12f;
                Line(Palette.Ink.Fade(0.75f), 6, At(x, DeskTop, z), At(x + 0.035f, DeskTop, z - 0.07f));
            }
        }
        foreach (var x in new[] { -0.84f, 0.66f })
            Line(new SKColor(130, 44, 32), 13, At(x, DeskTop - 0.02f, 7.1f), At(x * 1.02f, DeskTop - 0.02f, 6.08f));
        SKPoint stone = At(0.94f, DeskTop, 6.4f);
        using var ink = Brush.Oval(stone.X, stone.Y, 27, 11);
        _brush.Body(ink, new SKColor(48, 44, 50), 2, 0.5f);
    }

    private void Lamp(SKPoint foot, float height)
    {
        using (var stand = Brush.Curve(true, new(foot.X - 24, foot.Y + 3), new(foot.X, foot.Y - 18), new(foot.X + 24, foot.Y + 3)))
            _brush.Body(stand, _gold.Darker(0.3f), 0);
        Line(_gold.Darker(0.25f), 7, foot, new(foot.X, foot.Y - height));
        using (var bowl = Brush.Curve(true, new(foot.X - 25, foot.Y - height - 8), new(foot.X, foot.Y - height + 10), new(foot.X + 25, foot.Y - height - 8)))
            _brush.Body(bowl, _gold, 0);
        using (var glow = Brush.Oval(foot.X, foot.Y - height - 26, 150, 150))
            _brush.Soft(glow, new SKColor(255, 178, 88).Fade(0.36f), 70);
        using var flame = Brush.Curve(true, new(foot.X - 9, foot.Y - height - 10), new(foot.X, foot.Y - height - 50), new(foot.X + 9, foot.Y - height - 10));
        _brush.Soft(flame, new SKColor(255, 238, 184), 2);
    }
}
