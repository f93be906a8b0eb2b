namespace Game;

/// <summary>Reads the sections of a classic definition table.</summary>
public static class INIFileReader
{
    private const string Sequence = "Sequence";

    /// <summary>
    /// The sections of a name in the order of the file; "KINGXX" means all whose name begins with "KING". A key that comes twice
    /// keeps its place and gets both values, with a comma between them.
    /// </summary>
    public static List<ModRecord> ReadSection(string sectionName, string content)
    {
        var sections = new List<ModRecord>();
        ModRecord? open = null;
        foreach (var line in content.Split('\n').Select(Trim).Where(line => line.Length > 0))
        {
            if (GetSectionName(line) is { } name)
            {
                open = Matches(name, sectionName) ? new ModRecord() : null;
                if (open is not null)
                    sections.Add(open);
                continue;
            }
            GetKeyAndValue(line, out var key, out var value);
            if (open is not null && key is not null)
                open[key] = open.TryGetValue(key, out var before) ? before + "," + value : value!;
        }
        sections.RemoveAll(section => section.Count == 0);
        return sections;
    }

    /// <summary>A line without blanks at its ends and without its comment.</summary>
    public static string Trim(string line) => line.Trim().Split(';')[0].Split("//")[0].Trim();

    public static bool IsSection(string line) => line.Length > 1 && line.StartsWith('[') && line.EndsWith(']');

    public static string? GetSectionName(string line) => IsSection(line) ? line[1..^1] : null;

    /// <summary>Both are null for a line that isn't one key with one value.</summary>
    public static void GetKeyAndValue(string line, out string? key, out string? value)
    {
        (key, value) = line.Split('=') is [var name, var text] ? (name.Trim(), text.Trim()) : (null, null);
        if (Sequence.Equals(key, StringComparison.OrdinalIgnoreCase))
            key = Sequence;
    }

    private static bool Matches(string name, string wanted) =>
        name.Equals(wanted, StringComparison.OrdinalIgnoreCase)
        || wanted.EndsWith("XX", StringComparison.Ordinal) && name.StartsWith(wanted[..^2], StringComparison.Ordinal);
}
