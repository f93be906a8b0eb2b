using System.Numerics;
using Engine;

namespace Game;

/// <summary>Keeps the mark of what a pad has chosen hidden, as long as no pad chooses.</summary>
public class KeyFocusHighlight : KeyFocuBase
{
    public SceneObject? m_highlight;
    public Vector3 m_offset;
    public bool m_moveSmooth;
    public float m_moveSpeed;
    public bool m_invisibleWhenLostFocus;

    protected override void OnStart() => m_highlight?.SetActive(false);
}
