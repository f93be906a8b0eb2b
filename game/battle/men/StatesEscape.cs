namespace Game;

/// <summary>Flees to his own end of the field.</summary>
public sealed class StatesEscape(HumanEntity man) : StateBase(man)
{
    public void OnSoldierRestreat() { }

    public void OnGeneralRetreat() { }
}
