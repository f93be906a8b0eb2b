namespace Tools.World;

/// <summary>Reads our tab-separated sheets: # begins a comment line, the first other line names the columns.</summary>
public static class Sheet
{
    public static IEnumerable<SheetRow> Read(string path)
    {
        string[]? columns = null;
        var line = 0;
        foreach (var text in File.ReadLines(path))
        {
            line++;
            if (text.Length == 0 || text[0] == '#')
                continue;
            var cells = text.Split('\t');
            if (columns == null)
                columns = cells;
            else if (cells.Length == columns.Length)
                yield return new SheetRow(columns, cells, $"{Path.GetFileName(path)}:{line}");
            else
                throw new InvalidDataException($"{path}:{line}: {cells.Length} columns instead of {columns.Length}");
        }
    }
}
