namespace Engine;

/// <summary>Something that a view shows inside its rectangle.</summary>
public abstract class Graphic : Component
{
    [NotCopied] private Tween? _fade;
    private Color _color = Color.White;

    public virtual Color Color
    {
        get => _color;
        set => _color = value;
    }

    /// <summary>A second colour that cross-fades change; <see cref="Color"/> stays as it is.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Whether it catches taps that fall into its rectangle.</summary>
    public bool Pointers { get; set; }

    /// <summary>Moves the tint to a colour in real time; at once with 0 seconds. A new call replaces the running one.</summary>
    public void CrossFade(Color target, float seconds)
    {
        _fade?.Kill();
        _fade = null;
        var from = Tint;
        if (seconds <= 0 || from == target)
            Tint = target;
        else
            _fade = Tweens.Run(Object, seconds, t => Tint = Color.Lerp(from, target, t), realTime: true);
    }

    internal abstract void Paint(in ViewBrush brush);
}
