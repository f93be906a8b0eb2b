namespace Game;

/// <summary>A general speaks: his face, and the text letter by letter.</summary>
public partial class DialoguePanel
{
    public static DialoguePanel? Show(string generalName, string message, Callback? onfinish, bool isAutoHide)
    {
        Engine.Log.Info(generalName + ": " + message);
        onfinish?.Invoke();
        return null;
    }
}
