namespace Game;

/// <summary>The ending of a game, shown by scripts.</summary>
public sealed class EndState : GameState
{
    public override void OnEnter() => LuaFunctionHelper.CallFunction("EndState.OnEnter");

    public override void OnExit() => LuaFunctionHelper.CallFunction("EndState.OnExit");
}
