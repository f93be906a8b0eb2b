using Engine;

namespace Game;

/// <summary>The offer of an alliance.</summary>
public sealed partial class AllianceUIPanel : Component
{
    public static void SetAlliance(string kingName) { }

    public static void SetEnemy(string kingName) { }
}
