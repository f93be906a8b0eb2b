namespace Game;

/// <summary>Parries, which takes no time.</summary>
public sealed class StatesDefense(HumanEntity man) : StateBase(man);
