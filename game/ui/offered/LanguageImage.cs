using Engine;

namespace Game;

/// <summary>Marks a picture with words in it. There is one for all languages, so it does nothing.</summary>
public class LanguageImage : Component;
