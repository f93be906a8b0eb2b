namespace Game;

/// <summary>The battlefield.</summary>
public sealed class WarState : GameState;
