using System.Numerics;
using Engine;

namespace Game;

/// <summary>A shop whose sign, shelves and purse slide in from three sides, and out again when it closes.</summary>
public abstract class ShopFrame : Component
{
    private const float SecondsToClose = 0.3f;

    private SceneObject m_buttonClose = null!;
    private SceneObject m_title = null!;
    private SceneObject m_frame = null!;
    private SceneObject m_info = null!;

    private readonly Vector3 m_posTitleIn, m_posTitleOut = new(0, 350, 0);
    private readonly Vector3 m_posFrameIn = new(0, -30, 0), m_posFrameOut = new(0, -450, 0);
    private readonly Vector3 m_posInfoIn, m_posInfoOut;
    private readonly DialogExit _exit;

    protected ShopFrame(float titleHeight, float infoHeight)
    {
        (m_posTitleIn, m_posInfoIn, m_posInfoOut) = (new(0, titleHeight, 0), new(0, infoHeight, 0), new(600, infoHeight, 0));
        _exit = new DialogExit(this, DestroyView);
    }

    public void MoveOut() => _exit.Begin(SecondsToClose, () =>
    {
        Utility.DoTweenMoveCS(m_title, m_posTitleIn, m_posTitleOut, null);
        Utility.DoTweenMoveCS(m_frame, m_posFrameIn, m_posFrameOut, null);
        Utility.DoTweenMoveCS(m_info, m_posInfoIn, m_posInfoOut, null);
    });

    protected override void OnCreated()
    {
        Utility.DoTweenMoveCS(m_title, m_posTitleOut, m_posTitleIn, null);
        Utility.DoTweenMoveCS(m_frame, m_posFrameOut, m_posFrameIn, null);
        Utility.DoTweenMoveCS(m_info, m_posInfoOut, m_posInfoIn, null);
        m_buttonClose.OnClick(MoveOut);
        InputManager.Instance.PushOnEscapeEventCS(MoveOut);
    }

    protected void DestroyView() => UIManager.Instance.DestroyView(Object);
}
