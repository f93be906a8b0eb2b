namespace Game;

/// <summary>The fight is decided.</summary>
public sealed class WarStatesEnd : GameState;
