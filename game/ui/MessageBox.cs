namespace Game;

/// <summary>A modal box with a text and its buttons.</summary>
public partial class MessageBox
{
    public static void Show(string message) => Engine.Log.Info(message);
}
