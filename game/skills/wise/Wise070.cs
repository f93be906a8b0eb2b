namespace Game;

/// <summary>Perhaps the generals fight alone.</summary>
public sealed class Wise070 : WiseItemBase
{
    public Wise070(WarControl.Side side, int level) : base(side, level)
    {
        IsSuccess = Roll() < 40;
        if (IsSuccess)
            WarControl.Instance.IsSolo = true;
    }
}
