namespace Game;

/// <summary>How often, in a hundred fights, one blow or one magic takes all that a general has: the farther the enemy is above him, the oftener.</summary>
internal static class SingleBlow
{
    public static int ByStrength(int gap) => gap switch { > 100 => 20, > 50 => 10, > 20 => 5, _ => 0 };

    public static int ByIntellect(int gap) => gap switch { < 10 => 0, < 50 => 7, < 70 => 10, < 100 => 15, _ => 20 };

    /// <summary>What threatens a general whom the player would send against this enemy.</summary>
    public static int Danger(GeneralInfo own, GeneralInfo enemy) => !GamePublic.Instance.IsSeckill || DataManager.IsGod(enemy.King) ? 0
        : ByStrength(enemy.Strength - own.Strength) + (enemy.GetSkills().Count > 0 ? ByIntellect(enemy.Intellect - own.Intellect) : 0);
}
