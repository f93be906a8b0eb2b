namespace Game;

/// <summary>The choice of a king.</summary>
public sealed class SelectKingState : GameState;
