namespace Game;

/// <summary>The more wounded the own general is, the likelier he will rise once when he falls.</summary>
[Stratagem(79)]
public sealed class Wise079 : WiseItemBase
{
    public Wise079(WarControl.Side side, int level) : base(side, level) =>
        Perhaps(Own.BaseHP > 0 && Roll() < (int)(50 - Own.CurHP * 50f / Own.BaseHP), () => OwnSide.IsReborn = true);
}
