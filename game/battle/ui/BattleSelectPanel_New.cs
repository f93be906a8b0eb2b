using Engine;

namespace Game;

/// <summary>The choice of the two generals of the next fight; it settles the last one first.</summary>
public sealed partial class BattleSelectPanel_New : Component
{
    private static readonly string m_path = "Prefabs/UI_New/BattleSelectPanel";

    public static void Show() => UIManager.Instance.ShowView(m_path);

    public static void DestroyView() => UIManager.Instance.DestroyView(m_path);

    public void OnItemSelectLeft(int index) { }

    public void OnItemSelectRight(int index) { }

    /// <summary>The player has changed his general's skills or formation.</summary>
    public void UpdateInfo() { }

    /// <summary>True when the loser was captured.</summary>
    public bool WarResult(GeneralInfo winner, GeneralInfo loser) => false;
}
