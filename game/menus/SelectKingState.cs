namespace Game;

/// <summary>The choice of a king, when a script asks for it.</summary>
public sealed class SelectKingState : GameState
{
    public override void OnEnter() => SelectKingPanel_New.Show();
}
