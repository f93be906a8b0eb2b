namespace Engine;

/// <summary>A drawn character: its place in a page of the atlas, and where it stands from the pen on the base line, in pixels, y up.</summary>
internal readonly record struct Glyph(Texture? Page, Rect Uv, int X, int Y, int Width, int Height);
