using Engine;

namespace Game;

/// <summary>
/// The time of the map: a month takes five seconds, and each second the cities muster men and the computer kings think. The clock
/// panel drives it; it runs as well where nobody looks.
/// </summary>
public sealed class MapClock
{
    private const float MonthTime = 5;
    private const float FreshTime = 1;

    /// <summary>The sum of many frames falls short of whole seconds by a hair.</summary>
    private const float Rounding = 1e-4f;

    private const int MusterCost = 100;

    private float m_timeTick1, m_timeTick2;

    private static GamePublic Game => GamePublic.Instance;

    /// <summary>One frame. The month after the twelfth is the end of the year: the caller begins the next one.</summary>
    public void Step()
    {
        m_timeTick1 += Clock.Delta;
        if (m_timeTick1 >= MonthTime - Rounding)
        {
            m_timeTick1 = 0;
            Game.CurrentMonth++;
        }
        m_timeTick2 += Clock.Delta;
        if (m_timeTick2 < FreshTime - Rounding)
            return;
        m_timeTick2 = 0;
        Muster();
        LuaFunctionHelper.CallFunction("OnMonthPassed.OnMonthPassed");
    }

    /// <summary>The reservists of all cities grow, as long as their money lasts.</summary>
    public static void Muster()
    {
        foreach (var city in Game.DataManager.Citys.Values)
        {
            if (city.King.Length == 0 || DataManager.IsThief(city.King) || Game.ListGod.Contains(city.King)
                || city.Money <= MusterCost || city.Reservist >= city.ReservistMax)
                continue;
            var gain = city.King != Game.CurrentKing ? Game.Difficulty + 2 : city.Rate < 1 ? 0 : 2;
            if (city.Generals.Count > 5)
                gain += city.Generals.Count / 5;
            city.Reservist += gain;
            city.Money -= MusterCost;
        }
    }
}
