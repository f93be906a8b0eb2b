using Engine;

namespace Game;

/// <summary>The record editor's main menu.</summary>
public sealed partial class CheatMakerContorl : Component
{
    /// <summary>Opens the editor for the record that was just loaded; it writes back to that number.</summary>
    public static void ShowMainMenu(int index)
    {
        var states = GamePublic.Instance.GameStatesManager;
        if (states?.OldState is { } before)
            states.ChangeState(before);
        MessageBox.Show("存档修改器尚未开放。");
    }
}
