using Engine;

namespace Game;

/// <summary>A disaster strikes a city.</summary>
public sealed class HECityNaturePanel : HEPanel
{
    public SceneObject m_buttonName = null!;
    public Text m_textName = null!;

    protected override string? Fault => IsComplete ? null : BothMissing;
}
