using SkiaSharp;
using Tools.Paint;

namespace Tools.Army;

/// <summary>What a man of the battlefield wears on his head.</summary>
public enum Headgear
{
    Helmet, Winged, Plumed, Band, OfficialHat, Topknot, Crown, FurHat, RattanHat, WomanHelmet, WomanHair,
    Scarf, Beast, Pheasant, Beads, HighCap, LooseHair, Feathers, SmallCrown
}

/// <summary>How one kind of man is dressed. The name begins the names of his part pictures.</summary>
public sealed record Look(string Name, SKColor Cloth, SKColor Metal, Headgear Head)
{
    /// <summary>In the words of the generals' sheet; empty for none.</summary>
    public string Beard { get; init; } = "";

    public SKColor Hair { get; init; } = new(34, 26, 26);

    /// <summary>Where the beard has a colour of its own.</summary>
    public SKColor? BeardColor { get; init; }

    public SKColor Skin { get; init; } = new(222, 176, 132);

    /// <summary>0 hooked with a straight chin, 1 thick with a heavy jaw, 2 short and turned up, 3 long over a chin that juts out.</summary>
    public int Profile { get; init; }

    /// <summary>Shouts, with his brows drawn down.</summary>
    public bool IsFierce { get; init; }

    /// <summary>Leather covers a lost eye.</summary>
    public bool HasPatch { get; init; }

    /// <summary>A blade has crossed his cheek.</summary>
    public bool HasScar { get; init; }

    /// <summary>A scholar's gown instead of armour.</summary>
    public bool Gown { get; init; }

    public SKColor? Cape { get; init; }

    /// <summary>Where helmet or hat isn't as most are: of another metal than the armour, or dyed. Over a topknot it is the cloth round it.</summary>
    public SKColor? HatColor { get; init; }

    /// <summary>The tuft or plume of a helmet, the cloth of a scarf.</summary>
    public SKColor Plume { get; init; } = Palette.LacquerLight;
}
