namespace Game;

/// <summary>Finds the names in a mod's tables that a save would tear apart.</summary>
internal static class TableNames
{
    private static readonly string[] _fields = ["NAME", "Name", "ShortName"], _ofScenarios = ["King", "City", "General"];

    /// <summary>The first bad name of a record; null when all are good.</summary>
    public static string? BadOf(ModRecord record) => _fields.Select(field => record[field]).FirstOrDefault(name => !GivenName.IsGood(name));

    /// <summary>All bad names of the open mod.</summary>
    public static List<string> FindBad()
    {
        var scenarios = Enumerable.Range(1, GamePublic.Instance.TimesList.Count).SelectMany(times => _ofScenarios.Select(table => LuaDataManager.TimesPath(times) + table));
        return [.. EditedTable.All.Where(table => !table.IsLua).Select(table => table.Path).Concat(scenarios)
            .SelectMany(path => (ModEditorHelper.LoadConfigInOrder(path) ?? []).Values).Select(BadOf).OfType<string>().Distinct()];
    }
}
