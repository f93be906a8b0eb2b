using System.Numerics;
using Engine;

namespace Game;

/// <summary>Hides the mark for the chosen element, because there is no gamepad that chooses.</summary>
public class KeyFocusHighlight : KeyFocuBase
{
    public SceneObject? m_highlight;
    public Vector3 m_offset;
    public bool m_moveSmooth;
    public float m_moveSpeed;
    public bool m_invisibleWhenLostFocus;

    protected override void OnStart() => m_highlight?.SetActive(false);
}
