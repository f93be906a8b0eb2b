using Engine;

namespace Game;

/// <summary>The mod tool's main menu.</summary>
public sealed class MODEditorState : GameState
{
    /// <summary>The views in which something may wait to be saved.</summary>
    private static readonly string[] _editors = ["ModConfigEditPanel", "ModConfigEditPropertyPanel", "ModCityPathEditor", "HistoricalEvents"];

    public override void OnEnter()
    {
        MainBG.Show();
        MainMenuPanel.Show();
        Loop.Closing = AskBeforeClosing;
    }

    public override void OnExit()
    {
        MainMenuPanel.DestroyView();
        MainBG.DestroyView();
        Loop.Closing = null;
    }

    /// <summary>Who clicks the cross again means it.</summary>
    private static bool AskBeforeClosing()
    {
        if (Scene.Find(nameof(MessageBox)) is not null || !_editors.Any(view => Scene.Find(view) is not null))
            return false;
        MessageBox.Show("还没有保存的改动会丢失，确定要退出吗？", Loop.Quit, null);
        return true;
    }
}
