namespace Game;

/// <summary>Who fights whom, where, and how it ends.</summary>
public partial class WarControl : Singleton<WarControl>
{
    /// <summary>The scene of the current fight.</summary>
    public WarSceneView? m_warScene;

    /// <summary>Starts a duel without soldiers.</summary>
    public void SetEventSolo(string general1, string general2)
    {
    }
}
