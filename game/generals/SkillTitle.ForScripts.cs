namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class SkillTitle
{
    public void OnLostFocus()
    {
        m_focus.SetActive(false);
        m_lostFocus.SetActive(true);
    }
}
