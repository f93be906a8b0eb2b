namespace Game;

/// <summary>The choice of the next pair of a war.</summary>
public sealed class BattleSelectState : GameState
{
    public override void OnEnter() => BattleSelectPanel_New.Show();

    public override void OnExit()
    {
        BattleSelectPanel_New.DestroyView();
        BattleSelectPrisonPanel_New.DestroyView();
    }
}
