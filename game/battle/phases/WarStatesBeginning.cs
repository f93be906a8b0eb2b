namespace Game;

/// <summary>Both generals show themselves; nobody moves yet.</summary>
public sealed class WarStatesBeginning : GameState;
