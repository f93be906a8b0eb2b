namespace Game;

/// <summary>The mod tool's main menu.</summary>
public sealed class MODEditorState : GameState
{
    public override void OnEnter()
    {
        MainBG.Show();
        MainMenuPanel.Show();
    }

    public override void OnExit()
    {
        MainMenuPanel.DestroyView();
        MainBG.DestroyView();
    }
}
