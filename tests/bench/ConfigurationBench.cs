using System.Diagnostics;
using Game;
using Tools.Check;

namespace Bench;

/// <summary>Loading all tables of the built data set, first cold as at the start of the game, then again; the goal is under 1 s. Then the start of a scenario: under 0.3 s.</summary>
public static class ConfigurationBench
{
    public static void Run()
    {
        var watch = Stopwatch.StartNew();
        using var data = new BuiltDataSet(Repository.Root);
        Console.WriteLine($"pack opened and scripts run: {watch.ElapsedMilliseconds} ms");
        foreach (var when in (string[])["at the start", "after a change of data set"])
        {
            watch.Restart();
            GamePublic.Instance.InitConfigs();
            Console.WriteLine($"all tables, {when}: {watch.ElapsedMilliseconds} ms");
        }
        // In the game, another thread reads the map's picture before the player has chosen a scenario.
        WorldMapControl.Instance.GetWorldMapSprite();
        watch.Restart();
        GamePublic.Instance.LoadTimesInfo(1);
        Console.WriteLine($"starting a scenario with {LuaDataManager.General.Data.Count} generals: {watch.ElapsedMilliseconds} ms");
    }
}
