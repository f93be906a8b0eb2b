namespace Game;

/// <summary>Perhaps the own soldiers stand around their general.</summary>
[Stratagem(31)]
public sealed class Wise031 : WiseItemBase
{
    public Wise031(WarControl.Side side, int level) : base(side, level) =>
        Perhaps(Roll() >= 50, () => OwnSide.IsBaoHuZhuJiang = true);
}
