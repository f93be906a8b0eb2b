using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lets a fire shrink and grow once a second.</summary>
public sealed class FireBallAct : Component
{
    public SpriteRenderer? m_sr;
    public float m_timeTick;

    protected override void OnStart() => m_sr = Object.GetComponent<SpriteRenderer>();

    protected override void Update()
    {
        m_timeTick += Clock.Delta;
        if (m_timeTick >= 1)
        {
            m_timeTick = 0;
            return;
        }
        var size = Math.Max(m_timeTick, 1 - m_timeTick);
        if (m_sr is not null)
            m_sr.Color = Color.White.WithAlpha(size);
        Object.LocalScale = new Vector3(size);
    }
}
