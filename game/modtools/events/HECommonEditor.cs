using Engine;

namespace Game;

/// <summary>
/// A window over a panel of the event editor, which changes one value of the entry. What is chosen or typed is in the entry at once; the
/// panel shows it when the window closes.
/// </summary>
public abstract class HECommonEditor<T> : Component where T : class, new()
{
    public T m_data = new();

    /// <summary>Where the panel shows the value.</summary>
    public Text? m_labelDescript;

    public SceneObject m_buttonOK = null!;

    public void OnBack() => HistoricalEventsUIControl.Instance.m_uiCondition.OnBack();

    protected override void OnDisabled()
    {
        if (m_labelDescript.Exists())
            m_labelDescript.Content = m_data.ToString()!;
    }
}
