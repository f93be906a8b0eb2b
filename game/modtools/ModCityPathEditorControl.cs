namespace Game;

/// <summary>The editor of a scenario's cities and roads on the map.</summary>
public sealed partial class ModCityPathEditorControl : Singleton<ModCityPathEditorControl>
{
    /// <summary>Opens the editor for a scenario; the first has the number 1.</summary>
    public void Initialize(int timesIndex)
    {
        MainBG.Show();
        ModEditorPanel.Show();
    }
}
