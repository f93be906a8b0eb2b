using Engine;

namespace Game;

/// <summary>Two generals marry.</summary>
public sealed class HEGeneralMarryPanel : HEPanel
{
    public SceneObject m_buttonName1 = null!, m_buttonName2 = null!;
    public Text m_textName1 = null!, m_textName2 = null!;

    protected override string? Fault => IsComplete ? null : BothMissing;
}
