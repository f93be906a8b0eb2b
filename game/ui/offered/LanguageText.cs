using Engine;

namespace Game;

/// <summary>Writes a numbered text of the data set, in the selected language, into the text of its element.</summary>
public class LanguageText : Component
{
    public int m_ID;

    protected override void OnCreated()
    {
        if (GetComponent<Text>() is not { } text)
            Debugging.LogError("LanguageText:" + Object.Name);
        else if (LuaDataManager.LanguageUIText?[m_ID] is not null)
            Utility.GetLanguageText(m_ID, text, null);
    }
}
