namespace Game;

/// <summary>The enemy's sword gauge fills slower.</summary>
[Stratagem(7, 35, 53)]
public sealed class Wise007 : WiseItemBase
{
    public Wise007(WarControl.Side side, int level) : base(side, level)
    {
        if (ByLevel(-1, -2, -3) is < 0 and var change)
            EnemySide.ReduceSword = change;
    }
}
