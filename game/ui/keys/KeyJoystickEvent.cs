using Engine;

namespace Game;

/// <summary>Registers the action of its object for the stick of a gamepad.</summary>
public class KeyJoystickEvent : Component
{
    public Action? m_eventTrigger;
    public KeyEventTriggerData m_eventTriggerData = new();

    public void AddEvent(Action<float, float> action) => m_eventTriggerData.AddEvent(action);

    protected override void OnStart()
    {
        if (m_eventTrigger is not null)
            m_eventTriggerData.AddEvent(m_eventTrigger);
        KeyController.AddJoystickListener(Object, m_eventTriggerData);
    }

    protected override void OnDestroyed() => KeyController.RemoveJoystickListener(Object);
}
