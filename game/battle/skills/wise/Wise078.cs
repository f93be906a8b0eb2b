namespace Game;

/// <summary>One lost duel of the own general is forgotten.</summary>
[Stratagem(78)]
public sealed class Wise078 : WiseItemBase
{
    public Wise078(WarControl.Side side, int level) : base(side, level) => Own.DPLose = Math.Max(0, Own.DPLose - 1);
}
