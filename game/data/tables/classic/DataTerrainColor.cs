using System.Numerics;

namespace Game;

/// <summary>The colour that stands for a terrain on the map's terrain picture.</summary>
public sealed class DataTerrainColor
{
    public string Sequence = "", Name = "";

    /// <summary>Red, green and blue, 0 to 255.</summary>
    public Vector3 Color;
}
