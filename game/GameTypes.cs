using System.Runtime.CompilerServices;
using Engine;

namespace Game;

/// <summary>Makes the game's components known to templates and scripts as soon as the game's library is used.</summary>
internal static class GameTypes
{
    // Programs, tools and tests all need it, and none can forget it this way.
#pragma warning disable CA2255
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Register() => ComponentTypes.Add(typeof(GameTypes).Assembly);
}
