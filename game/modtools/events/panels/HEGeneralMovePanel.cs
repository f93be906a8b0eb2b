using Engine;

namespace Game;

/// <summary>A general marches to a city.</summary>
public sealed class HEGeneralMovePanel : HEPanel
{
    public SceneObject m_buttonName = null!, m_buttonCityName = null!;
    public Text m_textName = null!, m_textCityName = null!;
}
