using Engine;

namespace Game;

/// <summary>Stands beside a view toggle and reports its changes by object; one that is on can't be tapped off.</summary>
public class UIToggle : Component
{
    public Toggle? m_toggleScripts;

    protected override void OnCreated() => m_toggleScripts = GetComponent<Toggle>();

    /// <summary>Called by the toggle of the template.</summary>
    public virtual void OnToggle(bool state)
    {
    }
}
