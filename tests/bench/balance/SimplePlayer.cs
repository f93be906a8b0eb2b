using Game;

namespace Bench;

/// <summary>
/// A player who knows the game a little: fills his ranks, attacks what he can take for sure, brings his people to the borders and keeps
/// out of the front himself. His fights are settled by the formula.
/// </summary>
internal sealed class SimplePlayer(string name)
{
    private const int LargestArmy = 10, Caution = 50, Stay = 2, Bodyguard = 6;

    private int _months;

    private static DataManager State => GamePublic.Instance.DataManager;

    private static List<string> Near(string city) => MyPathfinding.Instance.GetNearbyCitys(city) ?? [];

    public void Winter(int year)
    {
        if (State.Kings[name] is not { } king)
            return;
        foreach (var general in king.Generals.ToArray())
        {
            if (State.Generals[general] is { City.Length: > 0, Prisoner.Length: 0 })
                LuaFunctionHelper.CallFunction(year % 2 == 0 ? "DoSearch.DoSearch" : "DoDevelop.DoDevelop", general);
        }
        foreach (var captive in king.Prisons.ToArray())
        {
            if (State.Generals[captive] is { City.Length: > 0 })
                LuaFunctionHelper.CallFunction("SurrenderPrisoners.SurrenderPrisoners", name, captive);
        }
    }

    /// <summary>The orders of a month. Who only fills his ranks does nothing else.</summary>
    public void Month(bool isIdle)
    {
        if (State.Kings[name] is not { } king)
            return;
        foreach (var city in king.Citys)
            LuaFunctionHelper.CallFunction("Kings.Refill", State.Citys[city]!);
        if (isIdle || ++_months % 2 == 0)
            return;
        Attack(king);
        Gather(king);
    }

    private void Attack(KingInfo king)
    {
        var plans =
            from own in king.Citys
            let marchers = Marchers(own)
            from target in Near(own)
            let city = State.Citys[target]!
            where IsEnemy(city)
            let number = WarFormula.GetNeeded(marchers, city.Generals, Caution, LargestArmy)
            where number > 0 && !State.Armys.Exists(army => army.King == name && army.CityTo == target)
            orderby number, city.Population descending
            select (own, target, Math.Min(number + 1, marchers.Count));
        if (plans.FirstOrDefault() is (not null, var to, var count) plan)
            ArmyControl.SetArmyMove(plan.own, to, count, LargestArmy);
    }

    private List<string> Marchers(string city)
    {
        var garrison = State.Citys[city]!.Generals.Select(general => State.Generals[general]!).Where(general => general.Name != name).ToList();
        return [.. garrison.Where(general => general.CurHP > general.BaseHP / 2).OrderByDescending(general => general.Strength)
            .Take(garrison.Count - (State.Generals[name]!.City == city ? Bodyguard : Stay)).Select(general => general.Name)];
    }

    private bool IsEnemy(CityInfo city) => city.King != name && !city.IsHide && !GamePublic.Instance.ListGod.Contains(city.King)
        && !LuaDataManager.Fuben.ContainsKey(city.Name) && !State.Kings[name]!.CheckIsAlliance(city.King);

    /// <summary>From cities without enemies all but one go to a border; the king is where most of his people are.</summary>
    private void Gather(KingInfo king)
    {
        string[] border = [.. king.Citys.Where(city => Near(city).Exists(near => IsEnemy(State.Citys[near]!)))];
        foreach (var city in king.Citys.Except(border).ToArray())
        {
            if (Near(city).Find(border.Contains) is { } front && State.Citys[front] is { } to)
                ArmyControl.SetArmyMove(city, front, Math.Min(State.Citys[city]!.Generals.Count - 1, to.GeneralMax - to.Generals.Count), LargestArmy);
        }
        var self = State.Generals[name]!;
        var seat = king.Citys.Select(city => State.Citys[city]!).Where(city => city.Generals.Count < city.GeneralMax).MaxBy(city => city.Generals.Count);
        if (seat is null || self.City.Length == 0 || self.City == seat.Name || State.Citys[self.City] is not { Generals.Count: > 1 } old)
            return;
        self.City = seat.Name;
        old.FindMajorWise();
        seat.FindMajorWise();
    }
}
