using Engine;

namespace Game;

/// <summary>An element that a pad could choose, and the one that follows it.</summary>
public class KeyFocus : Component
{
    public GamepadKeys m_key;
    public SceneObject? m_nextFocus;
}
