using System.Text;
using Engine;

namespace Game;

/// <summary>Turns traditional characters into simplified ones by the built-in table "ToSimplified".</summary>
internal static class SimplifiedChinese
{
    private static readonly Lazy<(Dictionary<string, string> Words, int Longest)> _table = new(Read);

    /// <summary>At each place the longest word of the table counts, so that 乾坤 stays what it is while 乾 alone becomes 干.</summary>
    public static string From(string text)
    {
        var (words, longest) = _table.Value;
        var find = words.GetAlternateLookup<ReadOnlySpan<char>>();
        var result = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length;)
        {
            var length = Math.Min(longest, text.Length - i);
            string? found = null;
            while (length > 0 && !find.TryGetValue(text.AsSpan(i, length), out found))
                length--;
            if (found is null)
                result.Append(text[i++]);
            else
                result.Append(found);
            i += length;
        }
        return result.ToString();
    }

    /// <summary>A line with a blank is a word with its other form, any other line holds characters in pairs.</summary>
    private static (Dictionary<string, string>, int) Read()
    {
        var words = new Dictionary<string, string>();
        foreach (var line in (Assets.Load<string>("ToSimplified") ?? "").Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.StartsWith('#'))
                continue;
            if (line.IndexOf(' ') is var cut and > 0)
            {
                words[line[..cut]] = line[(cut + 1)..];
                continue;
            }
            for (var i = 0; i + 1 < line.Length; i += 2)
                words[line[i].ToString()] = line[i + 1].ToString();
        }
        return (words, words.Count > 0 ? words.Keys.Max(w => w.Length) : 0);
    }
}
