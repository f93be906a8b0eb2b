
namespace Game;

/// <summary>The names that the panels of the event editor offer, out of the game that is loaded.</summary>
internal static class EventChoices
{
    private static DataManager State => GamePublic.Instance.DataManager;

    public static List<string> Generals() => State.GetGeneralList();

    /// <summary>All generals, and the player's king, whoever that will be.</summary>
    public static List<string> Kings() => [.. Generals(), GlobalConfig.PlayerName];

    /// <summary>The generals for whom something may come of an event.</summary>
    public static List<string> Heroes() => State.GetCheakerGeneralList();

    public static List<string> Cities() => State.GetNormalCityList();

    public static List<string> CitiesOf(string king) => [.. State.GetKingInfo(king)?.Citys ?? []];

    public static List<string> Items() => [.. LuaDataManager.Item.Data.Keys];

    /// <summary>What a general can carry.</summary>
    public static List<string> Equipment() =>
        [.. LuaDataManager.Item.Data.Where(item => item.Value.TYPE is "JEWEL_WEAPON" or "JEWEL_HORSE" or "JEWEL_THING").Select(item => item.Key)];

    public static List<string> Events() => [.. HistoricalEventsManager.Instance.m_listEvent.Select(happening => happening.Name ?? "")];

    public static List<string> Percentages() => Numbers(1, 99);

    public static List<string> Flags() => Numbers(101, 116);

    private static List<string> Numbers(int first, int last) =>
        [.. Enumerable.Range(first, last - first + 1).Select(number => number.ToString("00"))];
}
