using Engine;

namespace Game;

/// <summary>A king makes room for another one.</summary>
public sealed class HEKingUpPanel : HEPanel
{
    public SceneObject m_buttonOldKingName = null!, m_buttonNewKingName = null!;
    public Text m_textOldKingName = null!, m_textNewKingName = null!;

    protected override string? Fault => IsComplete ? null : BothMissing;
}
