using Engine;

namespace Game;

/// <summary>What <see cref="BattleFightingControl_CS"/> shows.</summary>
public sealed partial class BattleFightingView_CS : Component
{
    public void Initialize(SceneObject viewPanel) { }

    public void InitView() { }
}
