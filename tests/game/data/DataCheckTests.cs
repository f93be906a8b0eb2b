using Game;

namespace GameTests;

public class DataCheckTests : TableTest
{
    /// <summary>A fault must be found, and its neighbour that is in order must not.</summary>
    [Fact]
    public void Faults_are_named_with_table_record_and_field()
    {
        LuaScripts("DataForce = { Data = { ['枪'] = { ID = 1, IsArchers = 'true' } } }");
        Table("Config/Extend/TimesYear", "<r><Y ID='1' From='180' To='190'/></r>");
        Table("Config/vl02/Magic", "<r><M Sequence='11'/><M Sequence='12' Frame='2' Directory='FIRE'/></r>");
        Table("Config/vl02/Item", "<r><I Name='长枪' TYPE='JEWEL_WEAPON' Skill='1011'/><I Name='赤兔' TYPE='JEWEL_HORSE' Skill='1099'/></r>");
        Table("Config/Extend/Fuben", "<r><F City='洛阳' Award='长枪,倚天剑,'/></r>");
        Table("Config/Extend/GeneralHiddenAttributes", "<r><G Name='关羽'><Wise>1</Wise><Chance>many</Chance><Chance>5</Chance></G></r>");
        Table("Config/vl02/Times1_System", "<r><YEAR>184</YEAR></r>");
        Table("Config/vl02/Times1_King", "<r><K NAME='曹操' SELECT='1'/><K NAME='刘备'/></r>");
        Table("Config/vl02/Times1_City", "<r><C NAME='许昌' KING='曹操'/><C NAME='洛阳' KING='孙权'/><C NAME='长安'/></r>");
        Table("Config/vl02/Times1_Path", "<r><P Start='许昌' End='洛阳'/><P Start='洛阳' End='长安' Length='30000'/></r>");
        Table("Config/vl02/Times1_General",
            "<r><G NAME='曹操' POS='许昌' UseForce='枪' Weapon='长枪' Horse='长枪' SKILL='99,11,1,98'/><G NAME='关羽' POS='未 许昌' UseForce='车'/></r>");
        Table("Config/Extend/HistoryEvents1", """
            <r><E Name='事'><ListCondition Type='1'><KingNode><Name Type='1' Value='玩家所选的势力'/></KingNode></ListCondition>
            <ListCondition Type='18'><GeneralDead><Name Type='1' Value='曹操'/></GeneralDead></ListCondition>
            <ListCondition Type='22'><GeneralMove><Name Type='1' Value='曹操'/><CityName Type='1' Value='许都'/></GeneralMove></ListCondition></E></r>
            """);
        var faults = DataCheck.Run().Select(f => f.ToString()).ToList();

        var wanted = new[]
        {
            "log: Config/Extend/GeneralHiddenAttributes: Name \"关羽\", Chance: \"many\" is not a whole number; 0 stands in.",
            "GeneralHiddenAttributes, 关羽: its lists are not equally long.",
            "DataForce, 枪, ThrownWeaponID: archers need a missile.",
            "Magic, 12, Frame: these pictures are missing in \"FIRE\": 1, 2.",
            "Item, 赤兔, Skill: there is no skill \"1099\".",
            "Fuben, 洛阳, Award: there is no item \"倚天剑\".",
            "Config/vl02/Times1_King, 刘备, NAME: there is no general \"刘备\".",
            "Config/vl02/Times1_City, 洛阳, KING: there is no king \"孙权\".",
            "Config/vl02/Times1_City, 长安: no road leads there.",
            "Config/vl02/Times1_General, 曹操, Horse: there is no horse \"长枪\".",
            "Config/vl02/Times1_General, 曹操, SKILL: there is no magic \"98\".",
            "Config/vl02/Times1_General, 关羽, UseForce: there is no soldier type \"车\".",
            "Config/Extend/HistoryEvents1, 事, GeneralMoveData.CityName: there is no city \"许都\".",
            "Config/vl02/Times1_General, 关羽, POS: it must name a city for each of the 1 periods.",
        };
        Assert.All(wanted, line => Assert.Contains(line, faults));
        string[] right = ["there is no weapon", "Magic: the record", "magic \"11\"", "item \"长枪\"", "city \"许昌\"", "Times1_City, 许昌", "玩家", "DeadData"];
        Assert.All(right, text => Assert.DoesNotContain(faults, line => line.Contains(text)));
    }
}
