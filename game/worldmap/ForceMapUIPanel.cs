using Engine;

namespace Game;

/// <summary>The map on which envoys are told which king they ride to. The scripts prepare and close it.</summary>
public sealed class ForceMapUIPanel : Component
{
    private const string m_path = "Prefabs/UI/ForceMap";

    private SelectKingListView m_kingListControl = null!;
    private SceneObject? m_hintAlly;

    public static ForceMapUIPanel? Show()
    {
        Hook.Call("ForceMapControl.Initialize");
        return UIManager.Instance.ShowView(m_path)?.GetComponent<ForceMapUIPanel>();
    }

    public static void DestroyView() => UIManager.Instance.DestroyView(m_path);

    /// <summary>What the king is chosen for; to be said before the view's first frame.</summary>
    public void SetUIType(int type)
    {
        m_kingListControl.m_type = type;
        m_hintAlly?.SetActive(type == SelectKingListView.Ally);
    }
}
