using SkiaSharp;
using Tools.Paint;

namespace Tools.Scenes;

/// <summary>Where a lord's men take counsel: a map of the land lies on the table, with a flag for each army.</summary>
public sealed class CouncilRoom(SKCanvas canvas) : Interior(canvas)
{
    private const float TableTop = Floor - 1.05f, Near = 6.3f, Far = 9.6f, Half = 1.75f;

    protected override SKColor Lacquer => new(112, 50, 34);

    protected override SKColor[] Wall => [new(206, 150, 88), new(138, 86, 52), new(66, 34, 26)];

    protected override bool HasCarpet => false;

    /// <summary>Mountains and the sun on silk.</summary>
    protected override void PaintEnd()
    {
        SKPoint a = At(-3.3f, -1.5f, End), b = At(3.3f, 2.9f, End);
        using var silk = Brush.Polygon(a, new(b.X, a.Y), b, new(a.X, b.Y));
        _brush.Fill(silk, SKShader.CreateLinearGradient(a, new SKPoint(a.X, b.Y), [new SKColor(240, 218, 168), new SKColor(206, 164, 104)], SKShaderTileMode.Clamp));
        _brush.Inside(silk, () =>
        {
            using (var sun = Brush.Oval(a.X + 96, a.Y + 52, 21, 21))
                _brush.Fill(sun, new SKColor(190, 56, 38));
            for (var i = 0; i < 4; i++)
            {
                var ridge = new Ridge(b.Y - 96 + i * 32, 150 - i * 26, 84 + i * 18, 1.9f, default, default, default, 31 + i * 5);
                using var builder = new SKPathBuilder();
                builder.MoveTo(a.X, b.Y + 9);
                for (var x = a.X; x <= b.X + 2; x += 2)
                    builder.LineTo(x, ridge.Crest(x));
                builder.LineTo(b.X, b.Y + 9);
                using var hills = builder.Detach();
                var color = Palette.Mix(new SKColor(120, 146, 126), new SKColor(44, 70, 70), i / 3f);
                _brush.Fill(hills, SKShader.CreateLinearGradient(new SKPoint(0, b.Y - 230 + i * 34), new SKPoint(0, b.Y), [color, color.Fade(0.05f)], SKShaderTileMode.Clamp));
            }
        });
        for (var i = 0; i <= 6; i++)
        {
            var x = a.X + (b.X - a.X) * i / 6;
            Line(new SKColor(70, 34, 24), i % 6 == 0 ? 11 : 4, new(x, a.Y - 4), new(x, b.Y));
        }
        Line(new SKColor(70, 34, 24), 12, new(a.X - 5, a.Y), new(b.X + 5, a.Y));
        Line(_gold, 3, new(a.X - 3, a.Y - 7), new(b.X + 3, a.Y - 7));
    }

    protected override void PaintInside()
    {
        PaintLamp(-2.7f, 10.2f);
        PaintLamp(2.7f, 10.2f);
        foreach (var z in new[] { 9.4f, 8.1f, 7f })
        {
            foreach (var side in new[] { -1, 1 })
                Cushion(side * 2.5f, z);
        }
        Table();
    }

    private void Cushion(float x, float z)
    {
        var at = At(x, Floor, z);
        var unit = 1000 / z;
        using var shade = Brush.Oval(at.X, at.Y + unit * 0.04f, unit * 0.5f, unit * 0.13f);
        _brush.Soft(shade, _dark.Fade(0.6f), unit * 0.06f);
        using var cushion = Brush.Curve(true, new(at.X - unit * 0.42f, at.Y), new(at.X - unit * 0.36f, at.Y - unit * 0.15f), new(at.X + unit * 0.36f, at.Y - unit * 0.15f), new(at.X + unit * 0.42f, at.Y), new(at.X, at.Y + unit * 0.07f));
        _brush.Body(cushion, new SKColor(150, 40, 30), 0, 0.5f);
        _brush.Outline(cushion, unit * 0.02f, _gold.Darker(0.2f));
    }

    private void Table()
    {
        var wood = new SKColor(104, 48, 32);
        using (var shade = Face(At(-Half - 0.3f, Floor, Far), At(Half + 0.3f, Floor, Far), At(Half + 0.5f, Floor, Near - 0.5f), At(-Half - 0.5f, Floor, Near - 0.5f)))
            _brush.Soft(shade, _dark.Fade(0.55f), 18);
        foreach (var side in new[] { -1, 1 })
        {
            using var leg = Face(At(side * Half, TableTop, Near), At(side * (Half - 0.22f), TableTop, Near), At(side * (Half - 0.3f), Floor, Near), At(side * (Half + 0.06f), Floor, Near));
            _brush.Body(leg, wood.Darker(0.25f), 0, 0.5f);
        }
        using (var apron = Face(At(-Half, TableTop, Near), At(Half, TableTop, Near), At(Half, TableTop + 0.26f, Near), At(-Half, TableTop + 0.26f, Near)))
        {
            _brush.Body(apron, wood, 0, 0.5f);
            _brush.Outline(apron, 3, _gold.Darker(0.25f));
        }
        using (var top = Face(At(-Half, TableTop, Far), At(Half, TableTop, Far), At(Half, TableTop, Near), At(-Half, TableTop, Near)))
            _brush.Fill(top, SKShader.CreateLinearGradient(At(0, TableTop, Far), At(0, TableTop, Near), [wood.Lighter(0.3f), wood.Lighter(0.08f)], SKShaderTileMode.Clamp));
        using var map = Face(On(-0.9f, 0.07f), On(0.9f, 0.07f), On(0.9f, 0.9f), On(-0.9f, 0.9f));
        _brush.Fill(map, SKShader.CreateLinearGradient(On(0, 0), On(0, 1), [new SKColor(232, 212, 166), new SKColor(214, 186, 132)], SKShaderTileMode.Clamp));
        _brush.Inside(map, () =>
        {
            using (var sea = Brush.Curve(true, On(0.62f, 0), On(0.52f, 0.3f), On(0.7f, 0.56f), On(0.56f, 1), On(1, 1), On(1, 0)))
                _brush.Fill(sea, new SKColor(112, 150, 150).Fade(0.8f));
            var water = new SKColor(84, 128, 136);
            _brush.Stroke(water, 11, On(-0.9f, 0.3f), On(-0.3f, 0.16f), On(0.56f, 0.34f));
            _brush.Stroke(water, 13, On(-0.9f, 0.74f), On(-0.1f, 0.56f), On(0.64f, 0.66f));
            for (var i = 0; i < 26; i++)
            {
                float x = _brush.Random(-0.84f, 0.4f), z = _brush.Random(0.12f, 0.88f);
                SKPoint at = On(x, z);
                var size = 9 + z * 8;
                _brush.Stroke(new SKColor(70, 62, 48).Fade(0.75f), 3, new(at.X - size, at.Y), new(at.X, at.Y - size), new(at.X + size, at.Y));
            }
        });
        _brush.Outline(map, 3, new SKColor(120, 76, 44));
        foreach (var (x, z, color) in new[] { (-0.5f, 0.2f, Palette.Azurite), (0.2f, 0.24f, Palette.Lacquer), (-0.06f, 0.4f, Palette.Lacquer), (0.42f, 0.5f, Palette.Malachite), (-0.6f, 0.54f, Palette.Azurite), (0.12f, 0.74f, Palette.Malachite), (-0.34f, 0.82f, Palette.Lacquer) })
            Flag(On(x, z), 34 + z * 26, color);
    }

    /// <summary>A place on the table: -1 to 1 across it, 0 at its far edge, 1 at the near one.</summary>
    private static SKPoint On(float x, float depth) => At(x * Half, TableTop, Far + (Near - Far) * depth);

    private void Flag(SKPoint foot, float height, SKColor color)
    {
        using (var stand = Brush.Oval(foot.X, foot.Y, height * 0.16f, height * 0.07f))
            _brush.Fill(stand, _dark);
        Line(new SKColor(60, 34, 26), height * 0.06f, foot, new(foot.X, foot.Y - height));
        using var cloth = Brush.Polygon(new(foot.X, foot.Y - height), new(foot.X + height * 0.62f, foot.Y - height * 0.78f), new(foot.X, foot.Y - height * 0.54f));
        _brush.Body(cloth, color, 1.6f);
    }
}
