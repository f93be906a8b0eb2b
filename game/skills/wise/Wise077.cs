namespace Game;

/// <summary>Perhaps the enemy's general has half his magic left.</summary>
public sealed class Wise077 : WiseItemBase
{
    public Wise077(WarControl.Side side, int level) : base(side, level)
    {
        IsSuccess = Roll() >= 50;
        if (IsSuccess)
            Enemy.CurMP /= 2;
    }
}
