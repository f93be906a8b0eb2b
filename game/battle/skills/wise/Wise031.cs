namespace Game;

/// <summary>The side's soldiers may stand in the formation "圆".</summary>
[Stratagem(31)]
public sealed class Wise031 : WiseItemBase
{
    public Wise031(WarControl.Side side, int level) : base(side, level) =>
        Perhaps(Roll() >= 50, () => OwnSide.IsBaoHuZhuJiang = true);
}
