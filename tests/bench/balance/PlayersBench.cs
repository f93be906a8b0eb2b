using Game;

namespace Bench;

/// <summary>Every king of every scenario, played by a simple player for ten years, and on normal by one who does nothing for thirty.</summary>
public static class PlayersBench
{
    private const int Games = 2, Years = 10, IdleYears = 30;

    /// <summary>How many kings each scenario offers.</summary>
    private static readonly int[] _kings = [14, 12, 9];

    private static readonly (string Name, int Goal)[] _difficulties = [("easy", 95), ("normal", 75), ("hard", 40)];

    private sealed record Part(int Scenario, int King, int Difficulty, bool IsIdle);

    private sealed record Life(string King, Part Part, int Years, bool IsAlive, int Cities, int Still, int Quiet);

    private static DataManager State => GamePublic.Instance.DataManager;

    public static void Run()
    {
        Part[] parts =
        [
            .. from scenario in Enumerable.Range(1, _kings.Length)
               from king in Enumerable.Range(0, _kings[scenario - 1])
               from way in Enumerable.Range(0, _difficulties.Length + 1)
               select way < _difficulties.Length ? new Part(scenario, king, way, false) : new Part(scenario, king, 1, true),
        ];
        var lives = Jobs.Run("players", Jobs.Scale(Games * parts.Length), job => Play(parts[job % parts.Length], job + 1));
        if (lives.Length == 0)
            return;
        for (var difficulty = 0; difficulty < _difficulties.Length; difficulty++)
        {
            var played = lives.Where(life => life.Part.Difficulty == difficulty && !life.Part.IsIdle).ToArray();
            var (name, goal) = _difficulties[difficulty];
            var alive = 100 * played.Count(life => life.IsAlive) / played.Length;
            Console.WriteLine($"{name}: fell {string.Join(' ', played.Where(life => !life.IsAlive).Select(life => $"{life.King}{life.Part.Scenario}@{life.Years}"))}");
            Goals.Print($"a simple player survives {Years} years on {name}", $"{alive} %, with {played.Where(life => life.IsAlive).Average(life => life.Cities):0.0} cities", $"{goal} %", Math.Abs(alive - goal) <= 7);
            var years = played.Sum(life => life.Years);
            Console.WriteLine($"   years in which no border moves near the player: {played.Sum(life => life.Still)} of {years}");
            Goals.Print($"players on {name} with two years in a row without a war near them", $"{played.Count(life => life.Quiet > 1)} of {played.Length} {string.Join(' ', played.Where(life => life.Quiet > 1).Select(life => $"{life.King}{life.Part.Scenario}"))}", "none", played.All(life => life.Quiet < 2));
        }
        var idle = lives.Where(life => life.Part.IsIdle).ToArray();
        var fallen = idle.Count(life => !life.IsAlive);
        Console.WriteLine($"idle: fell {string.Join(' ', idle.Where(life => !life.IsAlive).Select(life => $"{life.King}{life.Part.Scenario}@{life.Years}"))}");
        Goals.Print($"who does nothing on normal falls within {IdleYears} years", $"{fallen} of {idle.Length}", "mostly", 5 * fallen >= 3 * idle.Length);
    }

    private static Life Play(Part part, int seed)
    {
        WholeGame.Load(part.Scenario, seed);
        var king = State.GetKingList()[part.King];
        WholeGame.Begin(king, part.Difficulty);
        var player = new SimplePlayer(king);
        var (years, still, quiet, longest, goesOn) = (0, 0, 0, 0, true);
        while (goesOn && years < (part.IsIdle ? IdleYears : Years))
        {
            var before = Neighbourhood(king);
            if (!part.IsIdle)
                player.Winter(years);
            var isAtWar = false;
            goesOn = MapYear.Play(() => player.Month(part.IsIdle),
                () => isAtWar |= State.Armys.Exists(army => before.TryGetValue(army.CityTo, out var owner) && owner != army.King));
            years++;
            var hasMoved = before.Any(city => State.Citys[city.Key]!.King != city.Value);
            still += hasMoved ? 0 : 1;
            quiet = hasMoved || isAtWar ? 0 : quiet + 1;
            longest = Math.Max(longest, quiet);
        }
        var cities = State.Kings[king]?.Citys.Count ?? 0;
        return new(king, part, years, cities > 0 && !HistoricalEventsManager.Instance.IsGameOver, cities, still, longest);
    }

    /// <summary>The king's cities and those up to two roads away, with their owners.</summary>
    private static Dictionary<string, string> Neighbourhood(string king)
    {
        HashSet<string> near = [.. State.Kings[king]?.Citys ?? []];
        for (var step = 0; step < 2; step++)
            near.UnionWith(near.SelectMany(city => MyPathfinding.Instance.GetNearbyCitys(city) ?? []).ToArray());
        return near.ToDictionary(city => city, city => State.Citys[city]!.King);
    }
}
