using Engine;

namespace Game;

/// <summary>A general dies.</summary>
public sealed class HEGeneralDeadPanel : HEPanel
{
    public SceneObject m_buttonName = null!;
    public Text m_textName = null!;
}
