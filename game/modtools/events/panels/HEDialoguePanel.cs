using Engine;

namespace Game;

/// <summary>Somebody speaks.</summary>
public sealed class HEDialoguePanel : HEPanel
{
    public SceneObject m_buttonGeneralName = null!, m_buttonMessage = null!;
    public Text m_textGeneralName = null!, m_textMessage = null!;
}
