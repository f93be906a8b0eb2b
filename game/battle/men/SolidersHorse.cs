using Engine;

namespace Game;

/// <summary>A riderless horse that runs off the field and fades away.</summary>
public sealed class SolidersHorse : Component
{
    public float speed = 80;
    public float orgPosX;

    /// <summary>0 running, 1 fading.</summary>
    public int state;
    public float timeTick;
    public SpriteRenderer? m_sprite;
}
