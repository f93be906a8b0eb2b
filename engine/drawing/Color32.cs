using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A colour of four bytes, as textures and vertices hold it.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public record struct Color32(byte r, byte g, byte b, byte a = 255)
{
    public static implicit operator Color(Color32 c) => new(c.r / 255f, c.g / 255f, c.b / 255f, c.a / 255f);

    public static implicit operator Color32(Color c) => new(ToByte(c.r), ToByte(c.g), ToByte(c.b), ToByte(c.a));

    private static byte ToByte(float channel) => (byte)(Math.Clamp(channel, 0, 1) * 255 + 0.5f);
}
