namespace Game;

/// <summary>The side's general can pretend to flee, see <see cref="WiseSide.IsFeignDefeat"/>.</summary>
[Stratagem(10)]
public sealed class Wise010 : WiseItemBase
{
    public Wise010(WarControl.Side side, int level) : base(side, level) => OwnSide.IsFeignDefeat = true;
}
