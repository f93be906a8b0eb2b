using Engine;

namespace Game;

/// <summary>Hears taps on a button that is still grey.</summary>
internal sealed class EarlyTap : Component, IPointerPress, IPointerClick
{
    private bool _isEarly;

    public Action? Tapped { get; set; }

    public void OnPointerDown(PointerEvent e) => _isEarly = GetComponent<Button>() is { IsUsable: false };

    public void OnPointerUp(PointerEvent e) { }

    public void OnPointerClick(PointerEvent e)
    {
        if (_isEarly)
            Tapped?.Invoke();
    }
}
