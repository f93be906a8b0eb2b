using Engine;

namespace Game;

/// <summary>What an element does when a pad chooses it, and when it chooses another one.</summary>
public abstract class KeyFocuBase : Component
{
    public virtual void OnKeyFocus(KeyGroup group) { }

    public virtual void LostKeyFocus() { }
}
