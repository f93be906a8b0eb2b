using SkiaSharp;

namespace Tools.Paint;

/// <summary>The typefaces for painted words.</summary>
public static class Fonts
{
    // A Kai face that has the rare characters of old names; ./play installs it where it is missing.
    private static readonly string[] _titles =
    [
        "/usr/share/fonts/truetype/lxgw-wenkai/LXGWWenKai-Bold.ttf", "C:/Windows/Fonts/simkai.ttf", "/System/Library/Fonts/STKaiti.ttf",
    ];

    public static SKTypeface Title => _titles.Where(File.Exists).Select(f => SKTypeface.FromFile(f)).FirstOrDefault()
        ?? throw new FileNotFoundException("No Kai typeface was found. On Debian, install fonts-lxgw-wenkai.");
}
