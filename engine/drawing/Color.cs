namespace Engine;

/// <summary>A colour with channels from 0 to 1, alpha not multiplied in.</summary>
public record struct Color(float r, float g, float b, float a = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public readonly Color WithAlpha(float alpha) => this with { a = alpha };

    public static Color Lerp(Color from, Color to, float t) =>
        new(from.r + (to.r - from.r) * t, from.g + (to.g - from.g) * t, from.b + (to.b - from.b) * t, from.a + (to.a - from.a) * t);

    public static Color operator *(Color x, Color y) => new(x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a);

    /// <summary>Reads "#rgb", "#rrggbb" or "#rrggbbaa", with or without the mark.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = White;
        text = text.Trim().TrimStart('#');
        if (text.Length is not (3 or 6 or 8) || !uint.TryParse(text, System.Globalization.NumberStyles.AllowHexSpecifier, null, out var n))
            return false;
        color = text.Length switch
        {
            3 => new Color32((byte)((n >> 8 & 15) * 17), (byte)((n >> 4 & 15) * 17), (byte)((n & 15) * 17)),
            6 => new Color32((byte)(n >> 16), (byte)(n >> 8), (byte)n),
            _ => new Color32((byte)(n >> 24), (byte)(n >> 16), (byte)(n >> 8), (byte)n),
        };
        return true;
    }
}
