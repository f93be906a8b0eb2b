using Engine;

namespace Game;

/// <summary>The mod tool's main menu.</summary>
public sealed class MODEditorState : GameState
{
    public override void OnEnter()
    {
        MainBG.Show();
        MainMenuPanel.Show();
        Loop.Closing = UnsavedWork.Ask;
    }

    public override void OnExit()
    {
        MainMenuPanel.DestroyView();
        MainBG.DestroyView();
    }
}
