using Engine;

namespace Game;

/// <summary>Another event, which must have happened.</summary>
public sealed class HEHappenEventConditionPanel : HEPanel
{
    public SceneObject m_buttonName = null!;
    public Text m_textName = null!;
}
