
namespace Tools.People;

/// <summary>The generals' sheet, read for the painters.</summary>
public static class Roll
{
    private const int PaintedYear = 200;

    /// <summary>Everyone's number as the sheet writes it, and how he looks.</summary>
    public static IEnumerable<(string Number, string Name, string Line, Func<Look> Look)> Read(string path)
    {
        string[]? columns = null;
        foreach (var line in File.ReadLines(path))
        {
            if (line.StartsWith('#') || line.Length == 0)
                continue;
            var cells = line.Split('\t');
            if (columns is null)
            {
                columns = cells;
                continue;
            }
            var names = columns;
            string Cell(string name) => Array.IndexOf(names, name) is >= 0 and var i && i < cells.Length ? cells[i] : "";
            yield return (Cell("编号"), Cell("名"), string.Join('\t', Cell("编号"), Cell("生"), Cell("卒"), Cell("类"), Cell("相貌"), Cell("兵器")), () =>
            {
                int born = int.Parse(Cell("生")), died = int.Parse(Cell("卒"));
                var number = int.Parse(Cell("编号"));
                return new Look(number, Cell("类"), Math.Clamp(PaintedYear - born, 22, Math.Max(22, died - born)), Cell("相貌"), Cell("兵器"));
            }
            );
        }
    }
}
