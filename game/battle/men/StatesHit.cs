namespace Game;

/// <summary>A general in pain.</summary>
public sealed class StatesHit(HumanEntity man) : StateBase(man)
{
    public void OnFinish() { }
}
