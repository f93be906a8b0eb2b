namespace Game;

/// <summary>Casts a magic, or is frozen by one.</summary>
public sealed class StatesMagic(HumanEntity man) : StateBase(man);
