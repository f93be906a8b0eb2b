using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lets an element swell and shrink while a gamepad has chosen it.</summary>
public class ZoomInOutEffect : KeyFocuBase
{
    public SceneObject? m_target;
    public float m_min = 0.8f;
    public float m_max = 1.2f;
    public float m_speed = 2;
    public float m_orgScale;
    public bool m_isFocus;
    public float m_timeTick;

    public override void OnKeyFocus(KeyGroup group)
    {
        m_isFocus = true;
        if (m_min > m_max)
            (m_min, m_max) = (m_max, m_min);
        m_orgScale = (m_min + m_max) / 2;
        Begin();
    }

    public override void LostKeyFocus()
    {
        if (!m_isFocus)
            return;
        m_isFocus = false;
        ResetScale();
    }

    protected override void OnStart() => m_target ??= Object;

    protected override void Update()
    {
        if (!m_isFocus || m_target is null)
            return;
        var time = (Clock.RealTime - m_timeTick) * m_speed * 2;
        if (time >= 4)
        {
            Begin();
            return;
        }
        m_target.LocalScale = new Vector3(time switch
        {
            < 1 => Between(m_orgScale, m_max, time),
            < 3 => Between(m_max, m_min, (time - 1) / 2),
            _ => Between(m_min, m_orgScale, time - 3),
        });
    }

    private static float Between(float from, float to, float share) => from + (to - from) * share;

    private void Begin()
    {
        m_timeTick = Clock.RealTime;
        ResetScale();
    }

    private void ResetScale() => Object.LocalScale = new Vector3(m_orgScale);
}
