using Engine;

namespace Game;

/// <summary>An element that a pad can choose, and the one that follows it.</summary>
public class KeyFocus : KeyFocuBase
{
    public GamepadKeys m_key;
    public SceneObject? m_nextFocus;
    public KeyGroup? m_ownerGroup;
    public bool m_isFocus;

    public override void OnKeyFocus(KeyGroup group)
    {
        if (m_isFocus)
            return;
        (m_isFocus, m_ownerGroup) = (true, group);
        if (m_key != GamepadKeys.None)
            KeyController.AddKeyDownListener(Object, m_key, OnKeyDown);
        KeyController.AddObjectToGroup(group, Object);
    }

    public override void LostKeyFocus()
    {
        if (!m_isFocus)
            return;
        m_isFocus = false;
        if (m_key != GamepadKeys.None)
            KeyController.RemoveKeyDownListener(Object, m_key);
        KeyController.RemoveObjectFromGroup(m_ownerGroup!, Object);
    }

    protected override void OnDestroyed() => LostKeyFocus();

    private static void OnKeyDown() { }
}
