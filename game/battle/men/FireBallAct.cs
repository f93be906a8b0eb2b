using Engine;

namespace Game;

/// <summary>Lets a fire shrink and grow once a second.</summary>
public sealed class FireBallAct : Component
{
    public SpriteRenderer? m_sr;
    public float m_timeTick;
}
