namespace Game;

/// <summary>The choice of a file or folder of the player's.</summary>
public partial class BrowserControl
{
    public enum Type
    {
        File,
        Directory,
    }

    public static void Show(string title, Type type, string pattern, Callback<string> onSelect)
    {
    }
}
