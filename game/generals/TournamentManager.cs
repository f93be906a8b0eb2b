namespace Game;

/// <summary>The tournament of all kings.</summary>
public partial class TournamentManager : Singleton<TournamentManager>
{
    /// <summary>One of the player's wars in the tournament is over.</summary>
    public void OnWarResult(WarControl.WarResultEnum warResult) { }
}
