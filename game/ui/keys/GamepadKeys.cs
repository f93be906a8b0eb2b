namespace Game;

/// <summary>The keys of a gamepad.</summary>
public enum GamepadKeys
{
    None,
    A,
    B,
    X,
    Y,
    C,
    Z,
    Coin,
    Back,
    Left,
    Right,
    Up,
    Down,
    Start,
}
