using SkiaSharp;

namespace Tools.Paint;

/// <summary>The colours of the whole game: ink, lacquer, bronze and paper, and a few pigments beside them.</summary>
public static class Palette
{
    public static readonly SKColor Ink = new(38, 25, 21);
    public static readonly SKColor InkSoft = new(74, 56, 46);
    public static readonly SKColor Paper = new(232, 216, 180);
    public static readonly SKColor PaperLight = new(246, 236, 208);
    public static readonly SKColor PaperDark = new(196, 172, 128);
    public static readonly SKColor Lacquer = new(142, 34, 27);
    public static readonly SKColor LacquerLight = new(190, 62, 42);
    public static readonly SKColor LacquerDark = new(78, 17, 18);
    public static readonly SKColor Bronze = new(176, 130, 62);
    public static readonly SKColor BronzeLight = new(244, 216, 146);
    public static readonly SKColor BronzeDark = new(84, 54, 26);
    public static readonly SKColor Wood = new(48, 31, 26);
    public static readonly SKColor WoodLight = new(92, 62, 46);

    public static readonly SKColor Jade = new(92, 146, 112);
    public static readonly SKColor Malachite = new(58, 104, 82);
    public static readonly SKColor Indigo = new(42, 62, 92);
    public static readonly SKColor Azurite = new(70, 108, 142);
    public static readonly SKColor Ochre = new(190, 136, 66);
    public static readonly SKColor Plum = new(104, 54, 84);
    public static readonly SKColor Iron = new(104, 108, 116);
    public static readonly SKColor Steel = new(178, 186, 194);
    public static readonly SKColor Snow = new(238, 236, 228);

    public static SKColor Mix(SKColor a, SKColor b, float share) => new(
        Between(a.Red, b.Red, share), Between(a.Green, b.Green, share), Between(a.Blue, b.Blue, share), Between(a.Alpha, b.Alpha, share));

    /// <summary>Towards a warm black, as shadows on paintings are.</summary>
    public static SKColor Darker(this SKColor color, float share) => Mix(color, new SKColor(26, 14, 20, color.Alpha), share);

    /// <summary>Towards warm light.</summary>
    public static SKColor Lighter(this SKColor color, float share) => Mix(color, new SKColor(255, 243, 212, color.Alpha), share);

    public static SKColor Fade(this SKColor color, float alpha) => color.WithAlpha((byte)Math.Clamp(alpha * 255, 0, 255));

    private static byte Between(byte a, byte b, float share) => (byte)Math.Clamp(a + (b - a) * share, 0, 255);
}
