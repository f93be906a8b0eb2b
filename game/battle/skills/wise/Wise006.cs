namespace Game;

/// <summary>Lowers the loyalty of the enemy's general, unless he is a king or has a sworn lord or a relative, whomever he serves.</summary>
[Stratagem(6, 34, 55)]
public sealed class Wise006 : WiseItemBase
{
    public Wise006(WarControl.Side side, int level) : base(side, level)
    {
        if (Enemy.LoyalKing.Length == 0 && Enemy.Blood.Length == 0 && Enemy.King != Enemy.Name)
            Enemy.Loyal -= ByLevel(8, 15, 25);
    }
}
