using Engine;

namespace Game;

/// <summary>The picture behind the menus of the mod tool, with the program's version.</summary>
public sealed class MainBG : Component
{
    private const string TemplatePath = "Prefabs/UI/ModEditor/MainBG";

    public Text m_version = null!;

    public static void Show() => UIManager.Instance.ShowView(TemplatePath);

    public static void DestroyView() => UIManager.Instance.DestroyView(TemplatePath);

    protected override void OnCreated() => m_version.Content = GamePublic.Instance.Version.VersionBundle ?? "";
}
