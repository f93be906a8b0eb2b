namespace Game;

/// <summary>The tournament between two fights: who is still in it, and whom the player meets next.</summary>
public sealed class TournamentState : GameState
{
    public override void OnEnter() => TournamentResultControl.Show();

    public override void OnExit() => TournamentResultControl.DestroyView();
}
