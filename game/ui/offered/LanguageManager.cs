namespace Game;

/// <summary>For scripts that ask for it; the language itself is <see cref="GamePublic.LanguageSelect"/>.</summary>
public sealed class LanguageManager : Singleton<LanguageManager>;
