namespace Game;

/// <summary>The tournament.</summary>
public sealed class TournamentState : GameState;
