namespace Game;

/// <summary>The progress popup of long work: a bar, a percentage and a message.</summary>
public partial class ProgressControl
{
    public static void ShowProgress(float progress, string message) { }

    public static void DestroyView() { }
}
