namespace Game;

/// <summary>Kept for the scripts.</summary>
public sealed class WarStatesAssault : GameState;
