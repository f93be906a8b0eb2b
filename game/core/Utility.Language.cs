using Engine;

namespace Game;

/// <summary>Texts of the game in the selected language.</summary>
public static partial class Utility
{
    private static bool IsChinese => GamePublic.Instance.LanguageSelect == GamePublic.LanguageType.CN;

    /// <summary>A numbered text. One that the data set lacks is an error in the log, and the number stands in for it.</summary>
    public static string GetLanguageText(int ID)
    {
        if (LuaDataManager.LanguageUIText[ID] is { } entry)
            return IsChinese ? entry.CN : entry.EN;
        Debugging.LogError("LanguageUIText has no text " + ID);
        return "#" + ID;
    }

    /// <summary>The form of a Chinese text in the selected language, or itself.</summary>
    public static string GetLanguageText(string textCN) =>
        IsChinese || LuaDataManager.LanguageCN2EN[textCN] is not { } entry ? textCN : entry.EN;

    /// <summary>Writes a numbered text, in the typeface of its language; a format has "{0}" where it goes.</summary>
    public static void GetLanguageText(int ID, Text? text, string? format)
    {
        if (ID == 0 || text is null)
            return;
        SetFont(text);
        var words = GetLanguageText(ID);
        text.Content = string.IsNullOrEmpty(format) ? words : string.Format(format, words);
    }

    /// <summary>Writes a text in the selected language and its typeface.</summary>
    public static void SetLanguageText(Text? text, string content)
    {
        if (text is null)
            return;
        SetFont(text);
        text.Content = GetLanguageText(content);
    }

    /// <summary>Gives a text the typeface of the selected language.</summary>
    public static void SetFont(Text text)
    {
        if (LanguageFontManager.Instance is { } fonts && (IsChinese ? fonts.m_CN : fonts.m_EN) is { } font)
            text.Font = font;
    }
}
