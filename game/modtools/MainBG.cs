using Engine;

namespace Game;

/// <summary>The picture behind the menus of the mod tool, with the program's version.</summary>
public sealed class MainBG : Component
{
    private const string TemplatePath = "Prefabs/UI/ModEditor/MainBG";

    public Text m_version = null!;

    /// <summary>Puts the picture behind all views, also those that were opened before it.</summary>
    public static void Show()
    {
        if (UIManager.Instance.ShowView(TemplatePath) is { } view)
            view.SiblingIndex = 0;
    }

    public static void DestroyView() => UIManager.Instance.DestroyView(TemplatePath);

    protected override void OnCreated() => m_version.Content = GamePublic.Instance.Version.VersionBundle ?? "";
}
