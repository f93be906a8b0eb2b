namespace Game;

/// <summary>The surrender of prisoners, played by scripts.</summary>
public sealed class SurrenderGeneralsState : ScriptedState;
