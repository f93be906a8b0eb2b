namespace Game;

/// <summary>The yearly phase.</summary>
public sealed class InternalAffairsState : GameState;
