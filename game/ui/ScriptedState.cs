namespace Game;

/// <summary>A screen that scripts make. Without them, or when they fail, the screen before it comes back.</summary>
public abstract class ScriptedState : GameState
{
    public override void OnEnter()
    {
        var screens = GamePublic.Instance.GameStatesManager;
        if (Hook.Call(Name + ".OnEnter") is null && screens?.CurrentState == this)
            screens.ChangeState(screens.OldState is { } before && before != this ? before.Name : Screens.StartMenuState);
    }

    public override void OnExit() => Hook.Call(Name + ".OnExit");
}
