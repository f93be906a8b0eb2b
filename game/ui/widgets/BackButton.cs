using Engine;

namespace Game;

/// <summary>Lets Escape and the right mouse button press its button, unless something that opened later handles them.</summary>
public sealed class BackButton : Component
{
    protected override void OnEnabled() => InputManager.Instance.PushOnEscapeEventCS(Press);

    protected override void OnDisabled() => InputManager.Instance.PopOnEscapeEventCS(Press);

    private void Press() => Object.GetComponent<Button>()?.Press();
}
