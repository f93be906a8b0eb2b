namespace Game;

/// <summary>Calls one action when a gamepad chooses its element, and another when it leaves it.</summary>
public class KeyFocusEvent : KeyFocuBase
{
    public Action? m_onFocusEvent;
    public Action? m_lostFocusEvent;
    public bool m_isFocus;

    public override void OnKeyFocus(KeyGroup group)
    {
        if (m_isFocus)
            return;
        m_isFocus = true;
        m_onFocusEvent?.Invoke();
    }

    public override void LostKeyFocus()
    {
        if (!m_isFocus)
            return;
        m_isFocus = false;
        m_lostFocusEvent?.Invoke();
    }
}
