using Engine;

namespace Game;

/// <summary>Registers the actions of its object for a key of a gamepad.</summary>
public class KeyEventTrigger : Component
{
    public KeyState m_keyState;
    public GamepadKeys m_key;
    public Action? m_eventTrigger;
    public KeyEventTriggerData m_eventTriggerData = new();

    public void AddEvent(Action action) => m_eventTriggerData.AddEvent(action);

    public void AddEvent(Action<string> action, string param) => m_eventTriggerData.AddEvent(action, param);

    public void AddEvent(Action<object> action, object param) => m_eventTriggerData.AddEvent(action, param);

    protected override void OnStart()
    {
        if (m_eventTrigger is not null)
            m_eventTriggerData.AddEvent(m_eventTrigger);
        switch (m_keyState)
        {
            case KeyState.Down:
                KeyController.AddKeyDownListener(Object, m_key, m_eventTriggerData);
                break;
            case KeyState.Pressed:
                KeyController.AddKeyListener(Object, m_key, m_eventTriggerData);
                break;
            case KeyState.Up:
                KeyController.AddKeyUpListener(Object, m_key, m_eventTriggerData);
                break;
        }
    }

    protected override void OnDestroyed()
    {
        switch (m_keyState)
        {
            case KeyState.Down:
                KeyController.RemoveKeyDownListener(Object, m_key);
                break;
            case KeyState.Pressed:
                KeyController.RemoveKeyListener(Object, m_key);
                break;
            case KeyState.Up:
                KeyController.RemoveKeyUpListener(Object, m_key);
                break;
        }
    }
}
