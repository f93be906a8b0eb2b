namespace Game;

/// <summary>The keys of devices that stand for those of a gamepad.</summary>
public enum KeyCode
{
    None,
    Escape,
    Alpha1,
    Alpha2,
    I,
    J,
    K,
    L,
    O,
    U,
    JoystickButton0,
    JoystickButton1,
    JoystickButton2,
    JoystickButton3,
    JoystickButton4,
    JoystickButton5,
    JoystickButton10,
    JoystickButton11,
}
