using Engine;

namespace Game;

/// <summary>Elements that a pad would walk through. Panels tell it what is chosen; without a pad that means nothing.</summary>
public class KeyGroup : Component
{
    public SceneObject? m_defaultFocus;

    public void ChangeFocus(SceneObject? nextFocus) { }

    public void SetActiveObject(SceneObject? go) { }

    public SceneObject? GetCurrentActiveObject() => null;
}
