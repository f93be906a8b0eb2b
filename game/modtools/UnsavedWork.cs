using Engine;

namespace Game;

/// <summary>What the editors would lose if the window closed now.</summary>
internal static class UnsavedWork
{
    private static readonly string[] _editors =
    [
        "ModConfigEditPanel", "ModConfigEditPropertyPanel", "ModCityPathEditor", "HistoricalEvents", "CheatMaker", "GeneralPanel_Cheatmaker",
    ];

    /// <summary>True when it has asked. Who clicks the window's cross again means it.</summary>
    public static bool Ask()
    {
        if (Scene.Find(nameof(MessageBox)) is not null || !_editors.Any(view => Scene.Find(view) is not null))
            return false;
        MessageBox.Show("还没有保存的改动会丢失，确定要退出吗？", Loop.Quit, null);
        return true;
    }
}
