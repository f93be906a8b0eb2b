using Engine;

namespace Game;

/// <summary>Registers what its object does with the stick of a pad.</summary>
public class KeyJoystickEvent : Component
{
    public KeyEventTriggerData m_eventTriggerData = new();

    public void AddEvent(Action<float, float> action) => m_eventTriggerData.AddEvent(action);

    protected override void OnStart() => KeyController.AddJoystickListener(Object, m_eventTriggerData);

    protected override void OnDestroyed() => KeyController.RemoveJoystickListener(Object);
}
