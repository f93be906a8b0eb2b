using System.Numerics;
using Engine;

namespace Game;

/// <summary>The menu of the running game.</summary>
public sealed partial class SettingPanel_New : Component
{
    public static void Show() { }
}
