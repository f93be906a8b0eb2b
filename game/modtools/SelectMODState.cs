namespace Game;

/// <summary>The list of mod editions, shown by scripts.</summary>
public sealed class SelectMODState : GameState;
