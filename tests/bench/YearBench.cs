using System.Diagnostics;
using Engine;
using Game;
using Tools.Check;

namespace Bench;

/// <summary>Years of the map without a window, on the built data set with its scripts; the goals are under 0.2 s a year and 10 ms a tick once the code is warm.</summary>
public static class YearBench
{
    private const int Years = 30;

    public static void Run()
    {
        using var data = new BuiltDataSet(Repository.Root);
        GamePublic.Instance.InitConfigs();
        GamePublic.Instance.Initialize();
        Rng.Seed(1);
        GamePublic.Instance.LoadTimesInfo(1);
        var state = GamePublic.Instance.DataManager;
        Console.WriteLine($"{state.Citys.Count} cities, {state.Generals.Count} generals, the player is {GamePublic.Instance.CurrentKing}");
        for (var i = 0; i < Years; i++)
        {
            var watch = Stopwatch.StartNew();
            MapYear.LongestTick = 0;
            var goesOn = MapYear.Play();
            var time = watch.ElapsedMilliseconds;
            var realms = state.Kings.Values.Where(king => king.Citys.Count > 0).OrderByDescending(king => king.Citys.Count)
                .Select(king => king.Name + " " + king.Citys.Count);
            Console.WriteLine($"{GamePublic.Instance.CurrentYear}: {time,5} ms, longest tick {MapYear.LongestTick:0} ms, {state.Armys.Count} armies, {string.Join(", ", realms)}");
            foreach (var fault in StateCheck.Run(state))
                Console.WriteLine("    " + fault);
            if (!goesOn)
                break;
        }
    }
}
