namespace Game;

/// <summary>The title menu.</summary>
public sealed class StartMenuState : GameState;
