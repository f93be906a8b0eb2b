namespace Game;

/// <summary>The picture of the start-up, with its progress.</summary>
public sealed partial class SplashScreenPanel
{
    /// <summary>Shows the progress from 0 to 1; 1 hides the bar.</summary>
    public static void ShowProgress(float percent)
    {
    }

    /// <summary>Shows a status line; an empty one hides it.</summary>
    public static void ShowMessage(string message)
    {
    }
}
