namespace Game;

// What only scripts and templates call, ours or those of data sets.
public partial class UIButton
{
    /// <summary>For buttons that do something while they are held.</summary>
    public void OnPressDown()
    {
        if (m_buttonScript is { IsUsable: true })
            InputManager.Instance.OnPress(Object, true);
    }
}
