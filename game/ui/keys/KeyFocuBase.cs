using Engine;

namespace Game;

/// <summary>Is told when a gamepad chooses its element, and when it chooses another one.</summary>
public abstract class KeyFocuBase : Component
{
    public virtual void OnKeyFocus(KeyGroup group) { }

    public virtual void LostKeyFocus() { }
}
