namespace Game;

/// <summary>The own general recovers body and magic all through the fight.</summary>
[Stratagem(69)]
public sealed class Wise069(WarControl.Side side, int level) : WiseRecovery(side, level)
{
    protected override void Gain()
    {
        Own.CurHP++;
        Own.CurMP++;
    }
}
