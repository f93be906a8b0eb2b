namespace Game;

/// <summary>Perhaps the enemy's general is half dead.</summary>
[Stratagem(76)]
public sealed class Wise076 : WiseItemBase
{
    public Wise076(WarControl.Side side, int level) : base(side, level) =>
        Perhaps(Roll() >= 50, () => Enemy.CurHP /= 2);
}
