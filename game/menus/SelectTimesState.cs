namespace Game;

/// <summary>The choice of a scenario, when a script asks for it.</summary>
public sealed class SelectTimesState : GameState
{
    public override void OnEnter() => SelectTimes_New.Show();
}
