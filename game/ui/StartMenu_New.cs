namespace Game;

/// <summary>The title menu.</summary>
public partial class StartMenu_New
{
    public static void Show()
    {
    }

    public static void DestroyView()
    {
    }
}
