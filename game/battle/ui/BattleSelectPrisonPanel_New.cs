using Engine;

namespace Game;

/// <summary>What becomes of the prisoners of a won war.</summary>
public sealed partial class BattleSelectPrisonPanel_New : Component
{
    public enum Type
    {
        Prison,
        Release,
        Kill,
    }

    private static readonly string m_path = "Prefabs/UI_New/BattleSelectPrisonPanel";

    public static void Show() => UIManager.Instance.ShowView(m_path);

    public static void DestroyView() => UIManager.Instance.DestroyView(m_path);

    public void OnItemSelected(int index) { }

    public void OnToggleOn(int index, Type flag) { }
}
