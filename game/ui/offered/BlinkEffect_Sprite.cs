using Engine;

namespace Game;

/// <summary>Lets a picture in the scene blink.</summary>
public class BlinkEffect_Sprite : Blink
{
    private SpriteRenderer? m_image;

    protected override void OnStart() => m_image = GetComponent<SpriteRenderer>();

    protected override void SetAlpha(float alpha)
    {
        if (m_image.Exists())
            m_image.Color = Color.White.WithAlpha(alpha);
    }
}
