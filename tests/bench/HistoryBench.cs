using System.Diagnostics;
using Engine;
using Game;
using Tools.Check;

namespace Bench;

/// <summary>
/// 20 games of 30 years that the computer kings play alone: borders should move every year, nobody should stand still for ten
/// years, different kings should win, and the log should stay free of errors.
/// </summary>
public static class HistoryBench
{
    private const int Games = 20, Years = 30;
    private const string Watcher = "观众";

    private static DataManager State => GamePublic.Instance.DataManager;

    public static void Run()
    {
        using var data = new BuiltDataSet(Repository.Root);
        GamePublic.Instance.InitConfigs();
        GamePublic.Instance.Initialize();
        int errors = 0;
        Log.Written += (_, _, kind) => errors += kind >= LogKind.Error ? 1 : 0;
        var winners = new HashSet<string>();
        var watch = Stopwatch.StartNew();
        for (int game = 1; game <= Games; game++)
        {
            Rng.Seed(game);
            Start(1 + game % GamePublic.Instance.TimesList.Count);
            winners.Add(Play($"game {game,2}, {GamePublic.Instance.CurrentYear}"));
        }
        Console.WriteLine($"{Games * Years / watch.Elapsed.TotalSeconds:0.0} years a second, {winners.Count} different winners, {errors} errors in the log");
    }

    /// <summary>The player only watches: a king without land whom nobody meets.</summary>
    private static void Start(int scenario)
    {
        var game = GamePublic.Instance;
        game.LoadTimesInfo(scenario);
        State.Kings[Watcher] = new KingInfo { Active = true, Name = Watcher, FlagNum = 1, Index = State.Kings.Count };
        State.Generals[Watcher] = new GeneralInfo { Name = Watcher, Status = "斩", Face = State.Generals.Values.First().Face };
        game.CurrentKing = Watcher;
        game.IsFirstEnter = true;
        LuaFunctionHelper.CallFunction("OnInternamAffairsEnter.OnInternamAffairsEnter");
        game.IsFirstEnter = false;
    }

    /// <summary>Plays a game to its end, prints a line and names the king with the most cities.</summary>
    private static string Play(string title)
    {
        var owners = State.Citys.ToDictionary(c => c.Key, c => c.Value.King);
        var changed = new Dictionary<string, int>();
        int quiet = 0, longest = 0;
        for (int year = 0; year < Years && MapYear.Play(); year++)
        {
            var taken = State.Citys.Values.Where(c => owners[c.Name] != c.King).ToList();
            quiet += taken.Count == 0 ? 1 : 0;
            foreach (var city in taken)
            {
                changed[city.King] = changed[owners[city.Name]] = year;
                owners[city.Name] = city.King;
            }
            foreach (string king in Realms())
            {
                // An heir begins anew.
                changed.TryAdd(king, year);
                longest = Math.Max(longest, year - changed[king]);
            }
        }
        Console.WriteLine($"{title}: {quiet} quiet years, longest rest {longest}, {string.Join(", ", Realms().Select(k => $"{k} {State.Kings[k]!.Citys.Count}"))}");
        return Realms().First();
    }

    private static IEnumerable<string> Realms() =>
        State.GetKingList().Where(king => king != Watcher).OrderByDescending(king => State.Kings[king]!.Citys.Count);
}
