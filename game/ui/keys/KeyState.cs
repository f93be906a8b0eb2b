namespace Game;

/// <summary>The state of a key in a frame.</summary>
public enum KeyState
{
    None,
    Down,
    /// <summary>Held.</summary>
    Pressed,
    Up,
}
