using Engine;

namespace Game;

/// <summary>A button that Escape and the right mouse button press too, as long as nothing opened later takes them.</summary>
public sealed class BackButton : Component
{
    protected override void OnEnabled() => InputManager.Instance.PushOnEscapeEventCS(Press);

    protected override void OnDisabled() => InputManager.Instance.PopOnEscapeEventCS(Press);

    private void Press() => Object.GetComponent<Button>()?.Press();
}
