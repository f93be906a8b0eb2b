namespace Game;

/// <summary>A menu that opens over the fight leads straight back to it.</summary>
public sealed class WarStatesMenu : GameState
{
    public override void OnEnter() => WarControl.Instance.m_statesManager!.ChangeState(nameof(WarStatesRunning));
}
