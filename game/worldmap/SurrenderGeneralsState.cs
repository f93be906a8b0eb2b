namespace Game;

/// <summary>The surrender of prisoners, played by scripts.</summary>
public sealed class SurrenderGeneralsState : GameState
{
    public override void OnEnter() => LuaFunctionHelper.CallFunction("SurrenderGeneralsState.OnEnter");

    public override void OnExit() => LuaFunctionHelper.CallFunction("SurrenderGeneralsState.OnExit");
}
