using SkiaSharp;
using Tools.Build;
using Tools.Icons;
using Tools.Paint;

namespace Tools.Magic;

/// <summary>The button of each magic shows a picture of its effect on a dark tile.</summary>
public static class MagicIcons
{
    private static readonly (string Name, string Folder, int First, int Frame, SKColor Ground)[] _icons =
    [
        ("heal", "KILL/HEAL", 1, 2, Palette.Malachite), ("slash", "KILL/COMBO", 1, 4, Palette.Indigo), ("water", "MAGIC/036", 8, 0, Palette.Indigo), ("fire", "MAGIC/033", 1, 2, Palette.Wood),
        ("bomb", "MAGIC/044", 3, 2, Palette.Wood), ("thunder", "KILL/THUNDER", 1, 2, Palette.Indigo), ("dragon", "KILL/DRAGON", 1, 1, Palette.Plum), ("stone", "MAGIC/051", 1, 0, Palette.WoodLight),
        ("light", "MAGIC/042", 9, 1, Palette.Plum), ("meteor", "MAGIC/028", 11, 0, Palette.Indigo), ("ring", "MAGIC/039", 1, 0, Palette.Plum), ("beast", "MAGIC/011", 1, 3, Palette.Wood),
        ("ice", "MAGIC/032", 1, 0, Palette.Azurite), ("sword", "MAGIC/046", 1, 2, Palette.Indigo), ("wind", "MAGIC/021", 5, 0, Palette.Malachite), ("rock", "MAGIC/038", 1, 0, Palette.WoodLight),
        ("lotus", "KILL/PHOENIX", 1, 1, Palette.Plum), ("burst", "MAGIC/035", 1, 2, Palette.Wood), ("ox", "MAGIC/037", 1, 2, Palette.Malachite), ("spear", "MAGIC/045", 1, 4, Palette.Wood),
        ("dark", "MAGIC/030", 1, 0, Palette.Ink), ("chariot", "MAGIC/014", 1, 0, Palette.Malachite), ("trigram", "MAGIC/023", 1, 2, Palette.Plum), ("bolt", "MAGIC/015", 7, 1, Palette.Indigo),
        ("wave", "MAGIC/012", 1, 0, Palette.Indigo), ("pillar", "MAGIC/041", 11, 1, Palette.Wood), ("log", "MAGIC/049", 1, 0, Palette.Malachite), ("jar", "MAGIC/044", 1, 0, Palette.Wood),
        ("firearrow", "KILL/ARROW", 1, 0, Palette.Wood),
    ];

    public static IEnumerable<(string Name, Func<Picture> Paint)> All =>
    [
        .. _icons.Select(icon => (icon.Name, (Func<Picture>)(() => Paint(icon.Folder, icon.First, icon.Frame, icon.Ground)))),
        ("banner", () => Tile.Paint(Palette.Malachite.Darker(0.4f), 3, brush =>
        {
            foreach (var (x, color) in new[] { (96f, Palette.Indigo.Lighter(0.2f)), (232f, Palette.Lacquer) })
            {
                brush.Stroke(Palette.Wood, 15, new SKPoint(x, 370), new SKPoint(x, 200), new SKPoint(x, 40));
                using var cloth = Brush.Curve(true, new(x, 64), new(x + 60, 80), new(x + 126, 60), new(x + 110, 130), new(x + 130, 206), new(x + 62, 196), new(x, 214));
                brush.Body(cloth, color, 6);
            }
        })),
    ];

    private static Picture Paint(string folder, int first, int frame, SKColor ground) => Tile.Paint(ground.Darker(0.3f), first, brush =>
    {
        var clip = Clips.All.First(c => c.Folder == folder && c.First == first);
        var scale = Math.Min(352f / clip.Width, 352f / clip.Height);
        brush.Canvas.Translate(200 - clip.Width * scale / 2, 200 - clip.Height * scale / 2);
        brush.Canvas.Scale(scale);
        clip.PaintOn(brush.Canvas, frame);
    });
}
