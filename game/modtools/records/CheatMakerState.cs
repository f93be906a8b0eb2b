using Engine;

namespace Game;

/// <summary>The record editor.</summary>
public sealed class CheatMakerState : GameState
{
    public override void OnEnter()
    {
        CheatMakerContorl.Show();
        Loop.Closing = UnsavedWork.Ask;
    }

    public override void OnExit() => CheatMakerContorl.Instance?.UnInitialize();
}
