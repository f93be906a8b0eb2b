namespace Game;

/// <summary>What a key does in a frame.</summary>
public enum KeyState
{
    None,
    Down,
    /// <summary>Held.</summary>
    Pressed,
    Up,
}
