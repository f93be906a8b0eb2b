using System.Numerics;
using Engine;

namespace Game;

/// <summary>The display of a running fight: both generals, their gauges, the small map, and the player's orders.</summary>
public sealed partial class BattleFightPanel_New : Component
{
    private static readonly string m_path = "Prefabs/UI_New/BattleFightPanel";

    /// <summary>The display of the present fight, or of the last one.</summary>
    public static BattleFightPanel_New? Instance { get; private set; }

    public static void Show() => UIManager.Instance.ShowView(m_path);

    public static void DestroyView() => UIManager.Instance.DestroyView(m_path);

    /// <summary>The left general has cast a magic.</summary>
    public void SetLeftSwordReset() { }

    public void SetRightSwordReset() { }

    public void ReduceGeneralSword(int side) { }

    /// <summary>Announces a killer move.</summary>
    public void ShowFloatTips(string message) { }

    public Vector3 GetMinimapPoint(Vector3 warPos) => new(warPos.X * 71 / 1100, warPos.Z * 14 / 200, 0);

    protected override void OnStart() => Instance = this;
}
