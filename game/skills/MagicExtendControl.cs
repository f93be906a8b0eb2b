namespace Game;

/// <summary>Killer moves: now and then a wise general does more than strike.</summary>
public sealed class MagicExtendControl : Singleton<MagicExtendControl>
{
    /// <summary>True when a killer move of the side's general has begun.</summary>
    public bool CheckIsCanRelease(WarControl.Side side) => false;

    public void Show(WarControl.Side side, int magicID) { }
}
