namespace Engine;

public sealed class Button : Control, IPointerClick
{
    public event Action? Clicked;

    /// <summary>A public method of a class at or above the button, named by its template.</summary>
    public string? Click { get; set; }

    public void OnPointerClick(PointerEvent e) => Press();

    /// <summary>Does the same as a tap; nothing while the button is locked.</summary>
    public void Press()
    {
        if (!this.Exists() || !IsUsable)
            return;
        foreach (var handler in Clicked?.GetInvocationList() ?? [])
            Guard.Run((Action)handler, this);
        MethodCall.Run(Object, Click);
    }
}
