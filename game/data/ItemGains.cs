namespace Game;

/// <summary>What a thing adds to a general for as long as he wears it.</summary>
internal readonly record struct ItemGains(int Strength, int Intellect, int HP, int MP)
{
    /// <summary>What the table gives a thing, and a tenth more for each level of enchantment.</summary>
    public static ItemGains Of(DataItem item, int enchantment)
    {
        return new(With(item.STR), With(item.INT), With(item.MaxHP), With(item.MaxMP));

        int With(string value) => (100 + 10 * enchantment) * Utility.GetDataInt(value) / 100;
    }

    /// <summary>What practice with a thing of that type adds.</summary>
    public static ItemGains OfPractice(string itemType, int points) => ItemSlot.Of(itemType) is { Practice: var one }
        ? new(points * one.Strength, points * one.Intellect, points * one.HP, points * one.MP)
        : default;

    public (string Label, int Gain)[] Parts => [("武力", Strength), ("智力", Intellect), ("体力", HP), ("技力", MP)];

    public static ItemGains operator +(ItemGains one, ItemGains other) =>
        new(one.Strength + other.Strength, one.Intellect + other.Intellect, one.HP + other.HP, one.MP + other.MP);

    public static ItemGains operator -(ItemGains one, ItemGains other) =>
        new(one.Strength - other.Strength, one.Intellect - other.Intellect, one.HP - other.HP, one.MP - other.MP);
}
