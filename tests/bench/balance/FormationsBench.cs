namespace Bench;

/// <summary>Which formation suits which troops, against four usual enemies, and which formation beats which.</summary>
public static class FormationsBench
{
    private const int Fights = 4;

    /// <summary>One name for each layout.</summary>
    private static readonly string[] _formations = ["方", "圆", "雁", "玄", "鱼", "钩", "锥"];

    private static readonly string[] _forces = ["刀", "枪", "盾", "弓", "弩", "骑", "突", "射", "戟", "藤", "舟", "娘"];
    private static readonly string[] _enemies = ["刀", "枪", "弓", "骑"];

    public static void Run()
    {
        (string Force, string Formation)[] suits = [.. from force in _forces from formation in _formations select (force, formation)];
        (int A, int B)[] pairs = [.. from a in Enumerable.Range(0, _formations.Length) from b in Enumerable.Range(a + 1, _formations.Length - a - 1) select (a, b)];
        var results = Jobs.Run("formations", suits.Length + pairs.Length, job => job < suits.Length ? Suit(suits[job].Force, suits[job].Formation, job) : Counter(pairs[job - suits.Length], job));
        if (results.Length == 0)
            return;
        Console.WriteLine("    " + string.Concat(_formations.Select(formation => $"{formation,4}")));
        var best = new HashSet<string>();
        var spread = new List<double>();
        foreach (var (force, index) in _forces.Select((force, index) => (force, index)))
        {
            var row = results.Skip(index * _formations.Length).Take(_formations.Length).ToArray();
            best.Add(_formations[Array.IndexOf(row, row.Max())]);
            spread.Add(row.Max() - row.Min());
            Console.WriteLine($"{force}  " + string.Concat(row.Select(men => $"{men,5:0}")));
        }
        Console.WriteLine("one against the other: " + string.Join(", ", pairs.Zip(results[suits.Length..]).Select(pair => $"{_formations[pair.First.A]}{_formations[pair.First.B]} {pair.Second:0}")));
        Goals.Print("formations that suit some troops best", string.Join(' ', best), "at least 4", best.Count >= 4);
        Goals.Print("men that the right formation saves", $"{spread.Average():0} of 100", "at least 10", spread.Average() >= 10);
    }

    private static double Suit(string force, string formation, int seed) =>
        _enemies.Average(enemy => EvenFight.Average(new(force, formation, Foot: 80, Riders: 20), new(enemy, Foot: 80, Riders: 20), Jobs.Scale(Fights), seed + 1).Men);

    private static double Counter((int A, int B) pair, int seed) =>
        EvenFight.Average(new("刀", _formations[pair.A], Foot: 80, Riders: 20), new("刀", _formations[pair.B], Foot: 80, Riders: 20), 4 * Jobs.Scale(Fights), seed + 1).Men;
}
