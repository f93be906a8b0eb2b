using Engine;

namespace Game;

/// <summary>Both sides of a coming war: fight it, or let the formula decide.</summary>
public sealed partial class SkipBattlePanel_New : Component
{
    private static readonly string m_path = "Prefabs/UI_New/SkipBattlePanel";

    public static void Show() => UIManager.Instance.ShowView(m_path);

    public static void DestroyView() => UIManager.Instance.DestroyView(m_path);
}
