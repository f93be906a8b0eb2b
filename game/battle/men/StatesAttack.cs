namespace Game;

/// <summary>Waits for his strike and strikes.</summary>
public sealed class StatesAttack(HumanEntity man) : StateBase(man);
