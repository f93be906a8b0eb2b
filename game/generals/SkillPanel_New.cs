using Engine;

namespace Game;

/// <summary>A general's troops, formation and magics, as he takes them into battle.</summary>
public sealed partial class SkillPanel_New : Component
{
    public static void Show(string generalName, GeneralPanel_New? panel, BattleSelectPanel_New? battleSelectPanel) { }
}
