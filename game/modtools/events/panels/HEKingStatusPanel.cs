using Engine;

namespace Game;

/// <summary>A general rises as a new king.</summary>
public sealed class HEKingStatusPanel : HEPanel
{
    public SceneObject m_buttonName = null!, m_buttonCityName = null!, m_buttonFlag = null!;
    public Text m_textName = null!, m_textCityName = null!, m_textFlag = null!;
}
