using System.Numerics;
using Engine;

namespace Game;

/// <summary>The choice of those who fight in the tournament.</summary>
public sealed partial class TournamentSelectControl : Component
{
    public static void Show() { }
}
