using System.Globalization;
using System.Xml.Linq;

namespace Tools.World;

/// <summary>Writes the tables of all scenarios out of the sheets in content/world and refuses what doesn't fit together.</summary>
public sealed class ScenarioTables
{
    /// <summary>The pseudo-king who holds what belongs to none of the great.</summary>
    private const string LocalLords = "豪强";
    private const int PassRate = 0, CityRate = 3;

    private readonly string _world;
    private readonly Geography _land;
    private readonly List<General> _generals;
    private readonly NameTables _names;
    private readonly Dictionary<string, SheetRow> _cities;
    private readonly GeneralRow _row;
    private readonly List<string> _problems = [];

    public ScenarioTables(string content)
    {
        _world = Path.Combine(content, "world");
        _land = Geography.Load(Path.Combine(_world, "geography.txt"));
        _generals = General.Load(Path.Combine(_world, "generals.tsv"));
        _names = new NameTables(Path.Combine(content, "tables"));
        _cities = Sheet.Read(Path.Combine(_world, "cities.tsv")).ToDictionary(row => row["名"]);
        _row = new GeneralRow(_names, Role.Load(Path.Combine(_world, "roles.tsv")), Talent.Load(Path.Combine(_world, "talents.tsv")));
    }

    /// <summary>All tables by their path in the data set.</summary>
    public Dictionary<string, XElement> Write()
    {
        var tables = new Dictionary<string, XElement>();
        var list = new XElement("root");
        _problems.AddRange(LandCheck.Problems(_land));
        for (int number = 1; File.Exists(ScenarioPath(number)); number++)
        {
            var scenario = Scenario.Load(ScenarioPath(number));
            _problems.AddRange(ScenarioCheck.Problems(scenario, _land, _generals, _names, LocalLords).Select(p => $"{scenario.Name}: {p}"));
            list.Add(new XElement($"Times{number:00}", $"Times{number}.INI, {scenario.Name}"));
            if (_problems.Count > 0) continue;

            string prefix = $"Config/vl02/Times{number}_";
            var generals = Generals(scenario);
            tables[prefix + "System"] = System(scenario, generals.Elements().Count());
            tables[prefix + "King"] = Kings(scenario);
            tables[prefix + "City"] = Cities(scenario);
            tables[prefix + "General"] = generals;
            tables[prefix + "Path"] = Roads();
            tables[$"Config/Extend/HistoryEvents{number}"] = Events(number, generals);
        }
        if (_problems.Count > 0)
            throw new InvalidDataException(string.Join(Environment.NewLine, _problems));
        tables["Config/vl02/Valdo_System"] = list;
        return tables;
    }

    private string ScenarioPath(int number) => Path.Combine(_world, "scenarios", $"{number}.txt");

    private XElement System(Scenario scenario, int generals) => new("root",
        new XElement("TIME", $"公元{scenario.Year}年"), new XElement("YEAR", scenario.Year), new XElement("TotalKing", scenario.Kings.Count),
        new XElement("TotalGeneral", generals), new XElement("TotalCity", _land.Cities.Count));

    private static XElement Kings(Scenario scenario) => new("root", scenario.Kings.Select(king =>
        Record(("NAME", king.Name), ("FLAGNUM", king.Flag), ("SELECT", 1), ("Type", 0))));

    private XElement Cities(Scenario scenario)
    {
        var owned = scenario.Cities.ToDictionary(c => c.Name);
        var intellect = _generals.ToDictionary(g => g.Name, g => g.Intellect);
        return new XElement("root", _land.Cities.Select(place =>
        {
            var city = owned.GetValueOrDefault(place.Name);
            string governor = city?.Generals[0] ?? "";
            string adviser = city?.Generals.Skip(1).MaxBy(name => intellect[name]) ?? governor;
            string point = $"{Math.Round(place.Point.X)} {Math.Round(place.Point.Y)}";
            var size = _cities[place.Name];
            return Record(("NAME", place.Name), ("KING", city?.King ?? ""), ("MAJOR", governor), ("WISE", adviser),
                ("POPULATION", size.Number("口")), ("DEFENSE", size.Number("防")), ("MONEY", size.Number("金")),
                ("POS", point), ("FLAGPOS", point), ("RATE", place.IsPass ? PassRate : CityRate), ("FLAGS", 0));
        }));
    }

    private XElement Generals(Scenario scenario)
    {
        var posts = scenario.Cities.SelectMany(c => c.Generals.Select(name => (name, c.Name))).ToDictionary();
        var kings = scenario.Kings.Select(k => k.Name).ToHashSet();
        var alive = _generals.Where(g => g.Death >= scenario.Year).ToList();
        var present = alive.Select(g => g.Name).ToHashSet();
        return new XElement("root", alive.Select(general =>
        {
            bool serves = posts.TryGetValue(general.Name, out string? city);
            string status = serves ? "登" : general.Debut <= scenario.Year ? "野" : "未";
            city ??= scenario.Wanderers.GetValueOrDefault(general.Name, general.Home);
            // A king's own family comes to him wherever he is; others join him where he rules.
            bool isKin = !kings.Contains(general.Follows) || general.Follows[0] == general.Name[0];
            string follows = present.Contains(general.Follows) ? general.Follows : "";
            return _row.Write(general, scenario, status, city, isKin ? "" : follows, isKin ? follows : "");
        }));
    }

    private XElement Events(int number, XElement generals)
    {
        var present = generals.Elements().Select(g => (string)g.Attribute("NAME")!).ToHashSet();
        return new EventSheet(present.Contains, name => _cities.ContainsKey(name), _names.HasItem)
            .Read(Path.Combine(_world, "events", $"{number}.txt"));
    }

    private XElement Roads() => new("root", _land.Roads.Select(road =>
    {
        var points = RoadWalk.Points(road);
        double length = road.Points.Zip(road.Points.Skip(1), (a, b) => a.DistanceTo(b)).Sum();
        return Record(("Start", road.Start), ("End", road.End), ("Length", (int)length),
            ("Point", string.Join(' ', points.Select(p => string.Create(CultureInfo.InvariantCulture, $"{p.X},{p.Y}")))));
    }));

    private static XElement Record(params (string Name, object Value)[] values) =>
        new("RECORD", values.Select(v => new XAttribute(v.Name, v.Value)));
}
