using System.Numerics;

namespace Engine;

/// <summary>A value from 0 to 1: stretches its child "Fill" and moves its child "Handle".</summary>
public sealed class Slider : Control, IPointerDrag
{
    private float _value;

    public event Action<float>? Changed;

    /// <summary>A public method of a class at or above the slider, named by its template; it may take the new value.</summary>
    public string? Change { get; set; }

    /// <summary>The event comes on a real change only. What is no number counts as 0.</summary>
    public float Value
    {
        get => _value;
        set
        {
            value = float.IsFinite(value) ? Math.Clamp(value, 0, 1) : 0;
            if (_value == value)
                return;
            _value = value;
            ShowValue();
            Tell(Changed, Change, value);
        }
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        Take(e);
    }

    public void OnBeginDrag(PointerEvent e) => Take(e);

    public void OnDrag(PointerEvent e) => Take(e);

    public void OnEndDrag(PointerEvent e) { }

    protected override void OnCreated() => ShowValue();

    private void Take(PointerEvent e)
    {
        if (IsUsable && Object.Rect is { } rect && ViewHits.ToLocal(Object, e.Place) is { } at)
            Value = (at.X - rect.Min.X) / Math.Max(1, rect.Size.X);
    }

    private void ShowValue()
    {
        if (Object.Find("Fill")?.Rect is { } fill)
        {
            fill.AnchorMin = new Vector2(0, fill.AnchorMin.Y);
            fill.AnchorMax = new Vector2(_value, fill.AnchorMax.Y);
            // An end without any length would still show its borders.
            fill.Object.SetActive(_value > 0);
        }
        if (Object.Find("Handle")?.Rect is { } handle)
        {
            handle.AnchorMin = new Vector2(_value, handle.AnchorMin.Y);
            handle.AnchorMax = new Vector2(_value, handle.AnchorMax.Y);
        }
    }
}
