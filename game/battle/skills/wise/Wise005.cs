namespace Game;

/// <summary>The own general is rested.</summary>
public sealed class Wise005 : WiseItemBase
{
    public Wise005(WarControl.Side side, int level) : base(side, level) => Own.Tired -= ByLevel(15, 25, 40);
}
