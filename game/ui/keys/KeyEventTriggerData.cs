namespace Game;

/// <summary>The actions of a key, up to one of each kind.</summary>
public class KeyEventTriggerData
{
    public Action? m_event;
    public Action<string>? m_action1;
    public string m_param1 = "";
    public Action<object>? m_action2;
    public object? m_param2;

    /// <summary>For the stick: how far it is pushed to the right and up.</summary>
    public Action<float, float>? m_action3;

    public void AddEvent(Action action) => m_event = action;

    public void AddEvent(Action<string> action, string param) => (m_action1, m_param1) = (action, param);

    public void AddEvent(Action<object> action, object param) => (m_action2, m_param2) = (action, param);

    public void AddEvent(Action<float, float> action) => m_action3 = action;

    public void Trigger()
    {
        m_event?.Invoke();
        m_action1?.Invoke(m_param1);
        m_action2?.Invoke(m_param2!);
        if (m_action3 is not null)
            m_action3(KeyController.m_fHorizontal, KeyController.m_fVertical);
        else
            SoundController.Instance.PlaySound("ACCEPT");
    }
}
