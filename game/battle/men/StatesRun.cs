namespace Game;

/// <summary>Runs: after an enemy, back, or about a point.</summary>
public sealed class StatesRun(HumanEntity man) : StateBase(man)
{
    public void SoldierRun() { }

    public void SoldierMovingBack() { }

    public void SoldierRandomRun() { }

    public void OnGeneralRun() { }
}
