using Engine;

namespace Game;

/// <summary>One general in the lists of <see cref="BattleSelectPanel_New"/>.</summary>
public sealed partial class BattleSelectItem : Component
{
    public int m_index;
    public bool m_isRight;
    public BattleSelectPanel_New? m_panel;

    public void InitView(BattleSelectPanel_New panel, string generalName, int index, bool isSelect, bool isRight) { }

    public void OnSelected(bool isSelect) { }
}
