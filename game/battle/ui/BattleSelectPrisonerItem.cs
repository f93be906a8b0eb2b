using Engine;

namespace Game;

/// <summary>One prisoner of <see cref="BattleSelectPrisonPanel_New"/>.</summary>
public sealed partial class BattleSelectPrisonerItem : Component
{
    public int m_index;
    public BattleSelectPrisonPanel_New? m_panel;

    public void InitView(BattleSelectPrisonPanel_New panel, string generalName, int index) { }

    public void SetHandler(BattleSelectPrisonPanel_New.Type flag) { }
}
