namespace Game;

/// <summary>
/// A place for something that a general wears. Scenarios, saves, the king's store, the smithy and the sheets of generals go
/// through all of them.
/// </summary>
internal sealed class ItemSlot
{
    /// <summary>The type of items that are used up.</summary>
    public const string Misc = "JEWEL_MISC";

    public static readonly ItemSlot Weapon = new()
    {
        Name = "Weapon",
        Type = "JEWEL_WEAPON",
        Word = "武器",
        IsNeeded = true,
        Practice = new(1, 0, 0, 0),
        Column = general => general.Weapon,
    };

    public static readonly ItemSlot Horse = new()
    {
        Name = "Horse",
        Type = "JEWEL_HORSE",
        Word = "马匹",
        IsNeeded = true,
        Practice = new(0, 0, 1, 1),
        Column = general => general.Horse,
        Sort = 1000,
    };

    public static readonly ItemSlot Thing = new()
    {
        Name = "Thing",
        Type = "JEWEL_THING",
        Word = "物品",
        Practice = new(0, 1, 0, 0),
        Column = general => general.Thing,
        Sort = 10000,
    };

    public static readonly ItemSlot[] All = [Weapon, Horse, Thing];

    /// <summary>The types of all items in the order of the store's tabs. Scripts know the first four by their numbers.</summary>
    public static readonly string[] Types = [Weapon.Type, Horse.Type, Thing.Type, Misc, .. All.Skip(3).Select(slot => slot.Type)];

    /// <summary>How tables and saves call it; a view shows what is worn there in "m_icon" and the name.</summary>
    public required string Name { get; init; }

    /// <summary>The type of the items that go there.</summary>
    public required string Type { get; init; }

    public required string Word { get; init; }

    /// <summary>What a point of practice gives.</summary>
    public required ItemGains Practice { get; init; }

    /// <summary>What a general of the scenario wears there.</summary>
    public required Func<DataGeneral, string> Column { get; init; }

    /// <summary>Nobody goes without: who has nothing gets a plain one.</summary>
    public bool IsNeeded { get; init; }

    /// <summary>Where its items begin in a sorted store.</summary>
    public int Sort { get; init; }

    /// <summary>Null for items that nobody wears.</summary>
    public static ItemSlot? Of(string? itemType) => Array.Find(All, slot => slot.Type == itemType);
}
