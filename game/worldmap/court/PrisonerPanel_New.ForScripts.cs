namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class PrisonerPanel_New
{
    public void OnListFocus() => m_dicItems[m_currentSelect]?.SetBlink(true);

    public void OnListLostFocus() => m_dicItems[m_currentSelect]?.SetBlink(false);
}
