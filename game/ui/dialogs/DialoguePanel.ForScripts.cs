using System.Numerics;

namespace Game;

// What only scripts and templates call, ours or those of data sets.
public partial class DialoguePanel
{
    private static readonly Vector3 _hidden = new(0, -320, 0);
    private static readonly Vector3 _shown = new(0, -164, 0);

    public void MoveEnter()
    {
        m_isMoving = true;
        Utility.DoTweenMoveCS(m_root, _hidden, _shown, DialogMoveComplete);
    }

    public void MoveExit()
    {
        m_isMoving = true;
        Utility.DoTweenMoveCS(m_root, _shown, _hidden, OnExitMoveOver);
    }
}
