namespace Game;

/// <summary>What generals say.</summary>
public sealed class MessageHandler
{
    public void ToXML(string content, string outDir) =>
        IniTables.SaveInnerText(INIFileReader.ReadSection("MESSAGE", content), outDir, "Message");
}
