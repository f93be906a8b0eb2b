namespace Game;

/// <summary>Converts the lines that generals say.</summary>
public sealed class MessageHandler
{
    public void ToXML(string content, string outDir) =>
        IniTables.SaveInnerText(INIFileReader.ReadSection("MESSAGE", content), outDir, "Message");
}
