namespace Game;

/// <summary>The record editor.</summary>
public sealed class CheatMakerState : GameState;
