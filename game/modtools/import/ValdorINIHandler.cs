namespace Game;

/// <summary>The list of scenarios, the terrains and the items.</summary>
public sealed class ValdorINIHandler
{
    private string content = "";

    public void ToXml(string content, string outDir)
    {
        this.content = content;
        IniTables.SaveInnerText(INIFileReader.ReadSection("SYSTEM", content), outDir, "Valdo_System");
        Handler("TERRAIN", outDir, "Terrain");
        Handler("ITEM", outDir, "Item");
    }

    private void Handler(string sectionName, string outDir, string saveFileName) =>
        IniTables.SaveRecords(INIFileReader.ReadSection(sectionName, content).Where(IniTables.HasSequence), outDir, saveFileName);
}
