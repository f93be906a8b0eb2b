namespace Game;

// A save of the pack that the player watches.
public static partial class Vl02ToModHandler
{
    /// <summary>Starts a save with its progress on the screen, and returns at once.</summary>
    public static void SaveToPak(string outDir, Action? onSaved = null) =>
        TimerManager.Instance.StartTask(SaveToPak_Enum(outDir, OnSaveToPackProgress, OnSaveToPackFinish, onSaved));

    public static void OnSaveToPackProgress(float percent) => ProgressControl.ShowProgress(percent, "正在保存...");

    public static void OnSaveToPackFinish()
    {
        var finish = m_onHandlerFinish;
        m_onHandlerFinish = null;
        finish?.Invoke();
        ProgressControl.DestroyView();
    }
}
