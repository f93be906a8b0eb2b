using Engine;

namespace Game;

/// <summary>Skills that two generals gain when they fight side by side.</summary>
public sealed class XMLDataAideGroup
{
    public int ID;
    public string Major = "", Aide = "";
    public int[]? Skill;
    public string[]? SkillName;

    public static OrderedMap<int, XMLDataAideGroup> LoadConfig(string xmlFile) =>
        ExtendTable.Load<int, XMLDataAideGroup>(xmlFile, record => record.ID);
}
