using Game;
using Tools.Check;

namespace Bench;

/// <summary>
/// 45 years of each scenario that the computer kings play alone. Then everybody whose time has come should have served somebody,
/// but those who wait for an event; prints who hasn't.
/// </summary>
public static class PeopleBench
{
    private const int Years = 45;

    private static DataManager State => GamePublic.Instance.DataManager;

    public static void Run()
    {
        using var data = new BuiltDataSet(Repository.Root);
        for (var scenario = 1; scenario <= 3; scenario++)
        {
            WholeGame.Load(scenario, seed: scenario);
            WholeGame.Begin(king: null, difficulty: 1);
            var first = GamePublic.Instance.CurrentYear;
            while (GamePublic.Instance.CurrentYear < first + Years && MapYear.Play())
            {
            }
            var free = State.Generals.Values.Where(general => general.Status is "未" or "野").ToList();
            var reserved = HistoricalEventsManager.Instance.m_listGeneralStatus;
            var missed = free.Where(general => HasCome(general) && !reserved.Contains(general.Name)).Select(general => $"{general.Name} in {general.GetListPos().FirstOrDefault()} of {State.Citys[general.GetListPos().FirstOrDefault("")]?.King}").ToList();
            Console.WriteLine($"{first} to {GamePublic.Instance.CurrentYear}: {State.Generals.Count - free.Count} of {State.Generals.Count} have served, "
                + $"{free.Count(general => reserved.Contains(general.Name))} wait for an event, {missed.Count} were missed: {string.Join(", ", missed)}");
        }
    }

    /// <summary>He could be met somewhere by now.</summary>
    private static bool HasCome(GeneralInfo general) =>
        GamePublic.Instance.TimesYearData.Values.Zip(general.Pos).Any(time => time.First.From < GamePublic.Instance.CurrentYear && time.Second != "未");
}
