using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner of a quad, as the graphics card gets it.</summary>
/// <param name="Uv">Place in the texture in shares from its bottom left.</param>
/// <param name="Tint">Made by <see cref="Batch.Tint"/>.</param>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public record struct Vertex(Vector3 Position, Vector2 Uv, Color32 Tint);
