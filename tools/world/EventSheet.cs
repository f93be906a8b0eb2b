using System.Xml.Linq;

namespace Tools.World;

/// <summary>
/// Turns the history of a scenario (content/world/events) into the events file that the game reads. What the words of a line
/// mean stands at the head of the first sheet.
/// </summary>
public sealed class EventSheet(Func<string, bool> isGeneral, Func<string, bool> isCity, Func<string, bool> isItem)
{
    private const string PlayersKing = "玩家所选的势力";

    // How a value is compared, and the kinds of entries, by the numbers of the file.
    private const int Particular = 1, Equal = 1, AtLeast = 2, AtMost = 3, True = 1, False = 2;
    private const int King = 1, City = 2, General = 3, Time = 4, Won = 5, Lost = 6, Chance = 7, KingUp = 9, Disaster = 10, Recovery = 11, Joins = 12;
    private const int Marriage = 13, Award = 14, NewKing = 15, Words = 16, Enmity = 17, Death = 18, Duel = 19, CityShown = 20, Happened = 21, March = 22;

    public XElement Read(string path)
    {
        var events = new XElement("GameRecord");
        int number = 0;
        foreach (string line in File.ReadLines(path))
        {
            number++;
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || line[0] == '#') continue;
            try
            {
                if (words[0] == "事") events.Add(NewEvent(words[1], words[2]));
                else if (words[0] == "述") events.Elements().Last().SetAttributeValue("Descript", words[1]);
                else events.Elements().Last().Add(Entries(words));
            }
            catch (Exception e) when (e is InvalidDataException or IndexOutOfRangeException or FormatException)
            {
                throw new InvalidDataException($"{path}:{number}: {e.Message}", e);
            }
        }
        CheckNames(events, path);
        return events;
    }

    private static XElement NewEvent(string name, string picture) => new("HistoryEvents", new XAttribute("IsSystem", "True"),
        new XAttribute("IsRepeat", "False"), new XAttribute("IsHappen", "False"), new XAttribute("Name", name),
        new XAttribute("Descript", ""), new XAttribute("Picture", "SCENE/" + picture));

    private IEnumerable<XElement> Entries(string[] words) => words is ["当", "年", var years] && years.Split('-') is [var first, var last]
        ? [Entry(Time, "HistoryTime", Number("YearNum", AtLeast, first)), Entry(Time, "HistoryTime", Number("YearNum", AtMost, last))]
        : [Entry(words)];

    private XElement Entry(string[] words) => (words[0], words.Length > 1 ? words[1] : "") switch
    {
        ("言", _) => Entry(Words, "Dialogue", Name("GeneralName", Person(words[1])), Name("Message", string.Join(' ', words[2..]))),
        ("当", "年") => Entry(Time, "HistoryTime", Number("YearNum", AtLeast, words[2])),
        ("当", "月") => Entry(Time, "HistoryTime", Number("MonthNum", Equal, words[2])),
        ("当", "胜") => Entry(Won, "GameFinish", Truth("IsFinish", True)),
        ("当", "败") => Entry(Lost, "GameFinish", Truth("IsOver", True)),
        ("当", "机") => Entry(Chance, "Random", Name("RandomNum", words[2])),
        ("当", "事") => Entry(Happened, "HappenEvent", Name("Name", words[2])),
        ("当", "城") => Entry(City, "CityNode", Name("Name", Place(words[2])), Name("KingName", Person(words[4]))),
        ("当", "君") => Entry(King, "KingNode", [Name("Name", Ruler(words[2])), .. words[3..].Select(AboutKing)]),
        ("当", "将") => Entry(General, "GeneralNode", [Name("Name", Person(words[2])), .. AboutGeneral(words[3..])]),
        ("果", "投") => Entry(Joins, "GeneralStatus", Name("KingName", words[3] == "玩家" ? "" : Person(words[3])), Name("Name", Person(words[2]))),
        ("果", "亡") => Entry(Death, "GeneralDead", Name("Name", Person(words[2]))),
        ("果", "得") => Entry(Award, "ThingAward", Name("Name", isItem(words[2]) ? words[2] : throw new InvalidDataException($"no item '{words[2]}'"))),
        ("果", "灾") => Entry(Disaster, "CityNature", Name("Name", Place(words[2]))),
        ("果", "安") => Entry(Recovery, "CityMorale", Name("Name", Place(words[2]))),
        ("果", "立") => Entry(NewKing, "KingStatus", Name("Name", Person(words[2])), Name("CityName", Place(words[3])), Name("Flag", words[4])),
        ("果", "继") => Entry(KingUp, "KingUp", Name("OldKingName", Person(words[2])), Name("NewKingName", Person(words[3]))),
        ("果", "仇") => Entry(Enmity, "Alliance", Name("King", Person(words[2])), Name("EnemyKing", Person(words[3])), Name("EnemyCity", Place(words[4]))),
        ("果", "婚") => Entry(Marriage, "GeneralMarry", Name("Name1", Person(words[2])), Name("Name2", Person(words[3]))),
        ("果", "现") => Entry(CityShown, "CityShow", Name("Name", Place(words[2])), Truth("IsShow", True)),
        ("果", "往") => Entry(March, "GeneralMove", Name("Name", Person(words[2])), Name("CityName", Place(words[3]))),
        ("果", "斗") => Entry(Duel, "Solo", Name("Name1", Person(words[2])), Name("Name2", Person(words[3])), Name("Success", words[4]), Name("Fail", words[5])),
        _ => throw new InvalidDataException($"can't read '{string.Join(' ', words)}'"),
    };

    private static XElement AboutKing(string word) => word switch
    {
        "玩家" => Truth("IsSelect", True),
        "电脑" => Truth("IsSelect", False),
        _ when word[0] == '城' => Number("CityNum", AtLeast, word[1..]),
        _ => throw new InvalidDataException($"can't read '{word}'"),
    };

    private IEnumerable<XElement> AboutGeneral(string[] words) => words switch
    {
        ["属", var king, .. var rest] => [Name("KingName", Person(king)), Truth("IsStatus", True), Truth("IsPrision", False), .. AboutGeneral(rest)],
        ["在", var city] => [Name("CityName", Place(city))],
        [] => [],
        ["在野"] => [Truth("IsStatus", False)],
        ["不在狱"] => [Truth("IsPrision", False)],
        _ => throw new InvalidDataException($"can't read '{string.Join(' ', words)}'"),
    };

    private static XElement Entry(int kind, string node, params XElement[] values) =>
        new("ListCondition", new XAttribute("Type", kind), new XElement(node, values));

    private static XElement Name(string field, string value) => new(field, new XAttribute("Type", Particular), new XAttribute("Value", value));

    private static XElement Number(string field, int comparison, string value) =>
        new(field, new XAttribute("Type", comparison), new XAttribute("Value", int.Parse(value)));

    private static XElement Truth(string field, int value) => new(field, new XAttribute("Type", value));

    private string Ruler(string name) => name == "玩家" ? PlayersKing : Person(name);

    private string Person(string name) => isGeneral(name) ? name : throw new InvalidDataException($"no general '{name}'");

    private string Place(string name) => isCity(name) ? name : throw new InvalidDataException($"no city '{name}'");

    /// <summary>Events that others name must exist, and no two may share a name.</summary>
    private static void CheckNames(XElement events, string path)
    {
        var names = events.Elements().Select(e => (string)e.Attribute("Name")!).ToList();
        if (names.Distinct().Count() < names.Count) throw new InvalidDataException($"{path}: two events share a name");
        var named = events.Descendants().Where(e => e.Name.LocalName is "Success" or "Fail" || e.Parent?.Name.LocalName == "HappenEvent");
        if (named.Select(e => (string)e.Attribute("Value")!).FirstOrDefault(n => !names.Contains(n)) is { } missing)
            throw new InvalidDataException($"{path}: no event '{missing}'");
    }
}
