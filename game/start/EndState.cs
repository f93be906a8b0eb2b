namespace Game;

/// <summary>The ending of a game, shown by scripts.</summary>
public sealed class EndState : ScriptedState;
