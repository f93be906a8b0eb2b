using SkiaSharp;
using Tools.Paint;

namespace Tools.Army;

/// <summary>What a man of the battlefield wears on his head.</summary>
public enum Headgear { Helmet, Winged, Plumed, Band, OfficialHat, Topknot, Crown, FurHat, RattanHat, WomanHelmet, WomanHair }

/// <summary>How one kind of man is dressed. The name begins the names of his part pictures.</summary>
public sealed record Look(string Name, SKColor Cloth, SKColor Metal, Headgear Head)
{
    /// <summary>Length of the beard, 0 for none to 3.</summary>
    public int Beard { get; init; }

    public SKColor Hair { get; init; } = new(34, 26, 26);

    public SKColor Skin { get; init; } = new(222, 176, 132);

    /// <summary>A scholar's gown instead of armour.</summary>
    public bool Gown { get; init; }

    public SKColor? Cape { get; init; }

    /// <summary>The tuft or plume of a helmet.</summary>
    public SKColor Plume { get; init; } = Palette.LacquerLight;
}
