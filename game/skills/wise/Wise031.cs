namespace Game;

/// <summary>Perhaps the own soldiers stand around their general.</summary>
public sealed class Wise031 : WiseItemBase
{
    public Wise031(WarControl.Side side, int level) : base(side, level)
    {
        IsSuccess = Roll() >= 50;
        if (IsSuccess)
            OwnSide.IsBaoHuZhuJiang = true;
    }
}
