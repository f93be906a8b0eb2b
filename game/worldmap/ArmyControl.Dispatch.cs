namespace Game;

// How the computer kings send their armies.
public partial class ArmyControl
{
    private const int LeastHP = 50;
    private const float WithoutCaptives = 0.6f;

    /// <summary>Sends a number of generals from one city to another, in armies of at most maxNum.</summary>
    public static void SetArmyMove(string fromCity, string toCity, int num, int maxNum)
    {
        if (maxNum < 1)
        {
            Debugging.LogError("SetArmyMove, maxNum:" + maxNum);
            return;
        }
        for (; num > 0; num -= maxNum)
            SetArmyMoveToCity(fromCity, toCity, Math.Min(num, maxNum));
    }

    /// <summary>
    /// Sends one army of the city's strongest, but neither the wounded nor the king. It carries a share of the money that the city
    /// keeps.
    /// </summary>
    public static void SetArmyMoveToCity(string fromCity, string toCity, int num)
    {
        if (Data.GetCityInfo(fromCity) is not { King.Length: > 0 } city || Data.GetCityInfo(toCity) is null
            || fromCity != toCity && MyPathfinding.Instance.GetRouteCitys(fromCity, toCity) is null)
            return;
        var money = Utility.RandomInt(0, city.Money);
        SortByStrength(city);
        var (commander, wise) = ("", "");
        List<string> generals = [];
        for (var i = city.Generals.Count - 1; i >= 0 && num >= 1; i--)
        {
            var name = city.Generals[i];
            if (Data.Generals[name] is not { CurHP: > LeastHP } general || general.Name == general.King)
                continue;
            if (name == city.Major)
                commander = name;
            if (name == city.Wise)
                wise = name;
            general.City = "";
            generals.Add(name);
            num--;
        }
        if (generals.Count == 0)
            return;
        var captives = city.Prisons;
        if (captives.Count > 0 && Utility.Random() > WithoutCaptives)
        {
            foreach (var captive in People(captives))
                captive.City = "";
        }
        else
        {
            captives.Clear();
        }
        city.FindMajorWise();
        var army = new ArmyControl(city.King, fromCity, commander, wise, money, city.Pos, generals, captives);
        army.FindMajorWise();
        army.MoveToCity(toCity);
    }

    /// <summary>The weakest first, but the king before all. The order stays in the city.</summary>
    private static void SortByStrength(CityInfo city)
    {
        var list = city.Generals;
        for (var i = 0; i < list.Count - 1; i++)
        {
            for (var j = i + 1; j < list.Count; j++)
            {
                if (Data.Generals[list[j]]?.Strength < Data.Generals[list[i]]?.Strength)
                    (list[i], list[j]) = (list[j], list[i]);
            }
        }
        var king = list.IndexOf(city.King);
        if (king > 0)
            (list[0], list[king]) = (list[king], list[0]);
    }
}
