namespace Game;

/// <summary>The choice of the next pair of a war.</summary>
public sealed class BattleSelectState : GameState;
