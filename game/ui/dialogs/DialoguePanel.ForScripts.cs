namespace Game;

// What only scripts and templates call, ours or those of data sets.
public partial class DialoguePanel
{
    public void MoveEnter()
    {
        m_isMoving = true;
        Utility.DoTweenMoveCS(m_root, _hidden, _shown, DialogMoveComplete);
    }
}
