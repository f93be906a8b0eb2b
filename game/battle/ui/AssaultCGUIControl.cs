using Engine;

namespace Game;

/// <summary>The picture of a famous man who charges.</summary>
public sealed partial class AssaultCGUIControl : Component
{
    private static readonly string m_path = "Prefabs/UI/AssaultCG";

    public static string m_generalName = "";
    public static int m_size;

    /// <summary>Shows the general's picture if he has one; the size is his side.</summary>
    public static void Check(string generalName, int size) { }

    public void UnInitialize() => UIManager.Instance.DestroyView(m_path);
}
