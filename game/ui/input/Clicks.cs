using Engine;

namespace Game;

/// <summary>What a click on a thing does: <c>m_buttonBack.OnClick(DestroyView)</c>.</summary>
public static class Clicks
{
    public static void OnClick(this SceneObject? thing, Action action) => thing.OnClick(_ => action());

    public static void OnClick(this SceneObject? thing, InputManager.OnClickDelegate action) => InputManager.Instance.AddOnClickEvent(thing, action);
}
