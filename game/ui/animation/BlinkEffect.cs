using Engine;

namespace Game;

/// <summary>Lets a picture or text of a view blink.</summary>
public class BlinkEffect : Blink
{
    private Graphic? m_image;

    protected override void OnStart() => m_image = GetComponent<Graphic>();

    protected override void SetAlpha(float alpha)
    {
        if (m_image.Exists())
            m_image.Color = m_image.Color.WithAlpha(alpha);
    }
}
