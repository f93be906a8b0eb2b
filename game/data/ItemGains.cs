namespace Game;

/// <summary>What a thing adds to a general for as long as he wears it.</summary>
public readonly record struct ItemGains(int Strength, int Intellect, int HP, int MP)
{
    /// <summary>What the table gives a thing, and a tenth more for each level of enchantment.</summary>
    public static ItemGains Of(DataItem item, int enchantment)
    {
        return new(With(item.STR), With(item.INT), With(item.MaxHP), With(item.MaxMP));

        int With(string value) => (100 + 10 * enchantment) * Utility.GetDataInt(value) / 100;
    }

    /// <summary>What practice adds: the weapon makes strong, the horse tough, the accessory clever.</summary>
    public static ItemGains OfPractice(string itemType, int points) => itemType switch
    {
        "JEWEL_WEAPON" => new(points, 0, 0, 0),
        "JEWEL_HORSE" => new(0, 0, points, points),
        "JEWEL_THING" => new(0, points, 0, 0),
        _ => default,
    };

    public static ItemGains operator +(ItemGains one, ItemGains other) =>
        new(one.Strength + other.Strength, one.Intellect + other.Intellect, one.HP + other.HP, one.MP + other.MP);

    public static ItemGains operator -(ItemGains one, ItemGains other) =>
        new(one.Strength - other.Strength, one.Intellect - other.Intellect, one.HP - other.HP, one.MP - other.MP);
}
