using Engine;

namespace Game;

/// <summary>Stands beside a view button and reports its clicks by object.</summary>
public class UIButton : Component
{
    public Button? m_buttonScript;

    protected override void OnCreated() => m_buttonScript = GetComponent<Button>();

    /// <summary>Called by the button of the template.</summary>
    public void OnClick()
    {
    }
}
