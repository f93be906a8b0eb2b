namespace Game;

/// <summary>Falls; the fall of a fighting general ends the fight.</summary>
public sealed class StatesDie(HumanEntity man) : StateBase(man)
{
    public void SoldierDeath() { }

    public void GeneralDeath() { }

    public void SoldierDisappear() { }

    public void WaitForGeneralDisappear() { }
}
