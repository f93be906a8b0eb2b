namespace Game;

/// <summary>The mod tool's main menu.</summary>
public sealed class MODEditorState : GameState;
