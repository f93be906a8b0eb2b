using SkiaSharp;
using Tools.Paint;

namespace Tools.Army;

/// <summary>All who fight: the soldiers of each troop type and the generals of each kind.</summary>
public static class Looks
{
    private static readonly SKColor Rattan = new(190, 152, 84);
    private static readonly SKColor White = new(226, 222, 212);
    private static readonly SKColor Rose = new(186, 74, 96);

    /// <summary>Soldiers as they stand on the left, in reds; those on the right are dressed alike in blues.</summary>
    private static readonly (Look Left, SKColor Right)[] _soldiers =
    [
        (new("foot", Palette.Lacquer, Palette.Iron, Headgear.Helmet), Palette.Azurite),
        (new("guard", Palette.LacquerDark, Palette.Bronze, Headgear.Helmet), Palette.Indigo),
        (new("scout", Palette.LacquerLight, Palette.WoodLight, Headgear.Band), Palette.Azurite),
        (new("maiden", Rose, Palette.Steel, Headgear.WomanHelmet), new SKColor(96, 110, 178)),
        (new("rattan", Palette.LacquerDark, Rattan, Headgear.RattanHat) { Skin = new SKColor(186, 130, 92) }, Palette.Indigo),
        (new("sailor", Palette.Lacquer, Palette.WoodLight, Headgear.Band) { Skin = new SKColor(204, 150, 108) }, Palette.Azurite.Lighter(0.15f)),
        (new("rider", Palette.Lacquer, Palette.Iron, Headgear.Plumed), Palette.Azurite),
    ];

    public static IEnumerable<Look> All => [.. _soldiers.Select(s => s.Left), .. _soldiers.Select(InBlue), .. Leaders];

    private static IEnumerable<Look> Leaders =>
    [
        new("blade", Palette.Malachite, Palette.Bronze, Headgear.Plumed) { Beard = 2, Cape = Palette.Malachite },
        new("lance", Palette.Indigo, Palette.Steel, Headgear.Winged) { Beard = 1, Cape = Palette.Indigo },
        new("halberdier", Palette.Lacquer, Palette.Bronze, Headgear.Winged) { Beard = 1, Cape = Palette.Lacquer },
        new("sword", Palette.Azurite, White, Headgear.Plumed) { Cape = White },
        new("strategist", White, Palette.Malachite, Headgear.OfficialHat) { Beard = 2, Gown = true },
        new("official", Palette.Plum, Palette.Bronze, Headgear.OfficialHat) { Beard = 1, Gown = true },
        new("archer", Palette.Ochre, Palette.Iron, Headgear.Helmet) { Beard = 3, Hair = new SKColor(206, 202, 196), Cape = Palette.Ochre },
        new("brute", Palette.LacquerDark, Palette.Iron, Headgear.FurHat) { Beard = 3, Skin = new SKColor(196, 138, 100), Cape = Palette.WoodLight },
        new("taoist", Palette.Ochre, Palette.Bronze, Headgear.Topknot) { Beard = 3, Hair = new SKColor(214, 210, 204), Gown = true },
        new("chieftain", Palette.Jade, Rattan, Headgear.FurHat) { Beard = 2, Skin = new SKColor(176, 118, 82), Cape = new SKColor(120, 84, 52) },
        new("admiral", Palette.Azurite, Palette.Bronze, Headgear.Winged) { Beard = 1, Cape = Palette.Azurite },
        new("heroine", Rose, Palette.Steel, Headgear.WomanHelmet) { Cape = Rose },
        new("lady", new SKColor(214, 160, 168), Palette.Jade, Headgear.WomanHair) { Gown = true },
        new("lord", Palette.LacquerLight, Palette.BronzeLight.Darker(0.15f), Headgear.Crown) { Beard = 2, Cape = Palette.Lacquer },
        new("rebel", Palette.Ochre.Lighter(0.15f), Palette.WoodLight, Headgear.Band) { Beard = 2, Cape = Palette.Ochre },
    ];

    private static Look InBlue((Look Left, SKColor Right) soldier) =>
        soldier.Left with { Name = soldier.Left.Name + "Blue", Cloth = soldier.Right, Plume = Palette.Azurite.Lighter(0.3f) };
}
