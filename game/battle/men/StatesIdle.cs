namespace Game;

/// <summary>Stands: a soldier looks for a fight, a general decides what his army does.</summary>
public sealed class StatesIdle(HumanEntity man) : StateBase(man)
{
    public void OnGeneralIdle() { }
}
