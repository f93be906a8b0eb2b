namespace Game;

/// <summary>The tournament of all kings.</summary>
public partial class TournamentManager : Singleton<TournamentManager>
{
}
