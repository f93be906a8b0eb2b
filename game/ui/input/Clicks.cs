using Engine;

namespace Game;

/// <summary>Sets the handler of clicks on an object: <c>m_buttonBack.OnClick(DestroyView)</c>.</summary>
public static class Clicks
{
    public static void OnClick(this SceneObject? thing, Action action) => thing.OnClick(_ => action());

    public static void OnClick(this SceneObject? thing, InputManager.OnClickDelegate action) => InputManager.Instance.AddOnClickEvent(thing, action);
}
