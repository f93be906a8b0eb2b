namespace Game;

// What the tables of a scenario name.
public sealed partial class DataCheck
{
    private const string NeverWalked = "30000";

    private void CheckTimes(int times)
    {
        var path = LuaDataManager.TimesPath(times);
        var kings = new XMLReadKing(path + "King").Data;
        var cities = new XMLReadCity(path + "City").Data;
        var generals = new PlainGenerals(path + "General").Data;
        var roads = new XMLReadPath(path + "Path").Data;
        var king = new DataReference("king", name => DataManager.IsThief(name) || kings.ContainsKey(name));
        var city = new DataReference("city", cities.ContainsKey);
        var general = new DataReference("general", generals.ContainsKey);

        if (Utility.GetDataInt(XMLReadTimesSystem.GetData(path + "System").YEAR) == 0)
            Complain(path + "System", "YEAR", "", "the scenario has no first year.");
        if (GamePublic.Instance.TimesList.ElementAtOrDefault(times - 1) is { } title && !ScenarioInfo.IsTold(times, title))
            Complain("TimesInfo", title, "", "the menu has no story for this scenario.");
        if (kings.Values.All(k => Utility.GetDataInt(k.SELECT) == 0))
            Complain(path + "King", "", "", "the player can choose none of the kings.");
        Check(path + "King", kings, ("NAME", general), ("FLAGNUM", Flag.Needed));

        Check(path + "City", cities, ("KING", king), ("MAJOR", general), ("WISE", general),
            ("SHAPE", new("picture", shape => Exists("Shape/Map/" + shape))));

        Check(path + "General", generals, ("FACE", Picture.Needed), ("CITY", city),
            ("BattleArray", Formation.SplitAt(' ')), ("UseBattleArray", Formation.Needed),
            ("Force", SoldierType.SplitAt(' ')), ("UseForce", SoldierType.Needed),
            ("LoyalKing", general), ("BLOOD", general), ("TYPE", GeneralType), ("SKILL", Magic.InPairs), ("WISESKILL", Wise.InPairs),
            ("POS", new DataReference("city", name => name == "未" || cities.ContainsKey(name)).SplitAt(' ')),
            ("Status", new DataReference("status", status => status is "登" or "未" or "野" or "斩").Needed));
        Check(path + "General", generals, [.. ItemSlot.All.Select(slot => (slot.Name, ItemOf(slot)))]);
        var periods = GamePublic.Instance.TimesYearData.Count;
        foreach (var (name, own) in generals)
        {
            if (own.POS.Split(' ').Length != periods)
                Complain(path + "General", name, "POS", $"it must name a city for each of the {periods} periods.");
        }

        Check(path + "Path", roads, ("Start", city.Needed), ("End", city.Needed));
        var reached = roads.Values.Where(r => r.Length != NeverWalked).SelectMany(r => new[] { r.Start, r.End }).ToHashSet();
        foreach (var name in cities.Keys.Where(name => !reached.Contains(name)))
            Complain(path + "City", name, "", "no road leads there.");
        CheckEvents(times, city, general);
    }

    /// <summary>The generals as they stand in the table: reading them for the game mends their soldier types by chance.</summary>
    private sealed class PlainGenerals(string path) : ClassicTable<DataGeneral>(path, record => record.NAME, "", named: true);
}
