using Engine;

namespace Game;

public static partial class Utility
{
    /// <summary>The picture of a file, or null where there is none.</summary>
    public static Texture? CreateTexture(string filePath) =>
        File.Exists(filePath) ? Texture.Decode(File.ReadAllBytes(filePath), Path.GetFileNameWithoutExtension(filePath)) : null;

    /// <summary>The same as a sprite that is placed by its middle.</summary>
    public static Sprite? CreateSprite(string filePath) => CreateTexture(filePath) is { } texture ? new Sprite(texture) : null;
}
