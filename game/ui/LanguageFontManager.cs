using Engine;

namespace Game;

/// <summary>The typefaces of the game's languages.</summary>
public class LanguageFontManager : Component
{
    public static LanguageFontManager? Instance;

    public Font? m_CN;
    public Font? m_EN;

    protected override void OnCreated() => Instance = this;
}
