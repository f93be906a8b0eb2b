namespace Game;

/// <summary>Perhaps the enemy's general can't cast magic.</summary>
[Stratagem(59)]
public sealed class Wise059 : WiseItemBase
{
    public Wise059(WarControl.Side side, int level) : base(side, level) =>
        Perhaps(Roll() < 50, () => EnemySide.IsSealMagic = true);
}
