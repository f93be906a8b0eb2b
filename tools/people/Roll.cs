using Tools.World;

namespace Tools.People;

/// <summary>Everybody who is painted: the generals' sheet, and how some of them change with the years.</summary>
public static class Roll
{
    private const int PaintedYear = 200;

    /// <summary>The number of the portrait, and all that the painter reads in one line.</summary>
    public static IEnumerable<(string Number, string Name, string Line, Func<Look> Look)> Read(string generals, string ages)
    {
        var people = Sheet.Read(generals).ToDictionary(row => row["编号"]);
        return people.Values.Select(row => Person(row, row["编号"], PaintedYear, row["相貌"]))
            .Concat(Sheet.Read(ages).Select(age => Person(people[age["编号"]], $"{age["编号"]}-{age["年"]}", age.Number("年") + 4, age["相貌"])));
    }

    private static (string, string, string, Func<Look>) Person(SheetRow row, string number, int year, string words)
    {
        int born = row.Number("生"), oldest = Math.Max(22, row.Number("卒") - born);
        var age = Math.Clamp(year - born, words.Contains("幼童") ? 0 : 22, oldest);
        return (number, row["名"], string.Join('\t', row["编号"], age, row["类"], words, row["兵器"]), () => new Look(row.Number("编号"), row["类"], age, words, row["兵器"]));
    }
}
