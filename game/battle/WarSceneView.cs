using Engine;

namespace Game;

/// <summary>The scene of a fight.</summary>
public partial class WarSceneView : Component
{
    /// <summary>What all fighters and their effects lie under.</summary>
    public SceneObject m_manRoot = null!;
}
