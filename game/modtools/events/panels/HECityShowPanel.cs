using Engine;

namespace Game;

/// <summary>A city appears on the map or vanishes.</summary>
public sealed class HECityShowPanel : HEPanel
{
    public SceneObject m_buttonName = null!, m_buttonIsShow = null!;
    public Text m_textName = null!, m_textIsShow = null!;

    protected override string? Fault => IsComplete ? null : BothMissing;
}
