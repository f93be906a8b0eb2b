using Engine;

namespace Game;

/// <summary>Elements that a gamepad would choose from. Panels tell it which one is chosen, but without a gamepad it does nothing.</summary>
public class KeyGroup : Component
{
    public SceneObject? m_defaultFocus;

    public void ChangeFocus(SceneObject? nextFocus) { }

    public void SetActiveObject(SceneObject? go) { }

    public SceneObject? GetCurrentActiveObject() => null;
}
