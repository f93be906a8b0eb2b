namespace Game;

/// <summary>Converts the skills of generals and of their advisers.</summary>
public sealed class MagicHandler
{
    private string content = "";

    public void ToXml(string content, string outDir)
    {
        this.content = content;
        Handler("MAGIC", outDir, "Magic");
        Handler("WISE", outDir, "Wise");
    }

    private void Handler(string sectionName, string outDir, string saveFileName) =>
        IniTables.SaveRecords(INIFileReader.ReadSection(sectionName, content).Where(IniTables.HasSequence), outDir, saveFileName);
}
