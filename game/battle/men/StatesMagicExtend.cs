namespace Game;

/// <summary>A general during his killer move, which leads him.</summary>
public sealed class StatesMagicExtend(HumanEntity man) : ManState(man);
