using Engine;

namespace Game;

/// <summary>The progress popup of long work: a bar, a percentage and a message.</summary>
public class ProgressControl : Component
{
    private const string TemplatePath = "Prefabs/UI/Progress";

    public static SceneObject? m_go;

    public Slider m_slider = null!;
    public Text m_progress = null!;
    public Text m_message = null!;

    public static void Show() => m_go = Assets.Load<Template>(TemplatePath)?.Create();

    public static void ShowProgress(float progress, string message)
    {
        if (!m_go.Exists())
            Show();
        if (m_go?.GetComponent<ProgressControl>() is not { } popup)
            return;
        popup.m_slider.Value = progress;
        popup.m_progress.Content = ((int)(progress * 100)).ToString() + " %";
        popup.m_message.Content = message;
    }

    public static void DestroyView()
    {
        m_go?.Destroy();
        m_go = null;
    }
}
