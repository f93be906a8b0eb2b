using SkiaSharp;
using Tools.Paint;
using Tools.World;

namespace ToolsTests;

public sealed class PeopleTests
{
    [Fact]
    public void Nobody_shares_the_words_of_his_looks_with_two_others()
    {
        var alike = Sheet.Read(Repository.Folder("content/world/generals.tsv"))
            .GroupBy(row => string.Join(' ', row.Words("相貌").Order(StringComparer.Ordinal)), row => row["名"])
            .Where(people => people.Count() > 2).Select(people => string.Join(' ', people));
        Assert.Empty(alike);
    }

    [Fact]
    public void A_word_is_written_in_one_hand_only()
    {
        var brushed = Write("夏");
        Assert.StartsWith(brushed, Write("夏侯"), StringComparison.Ordinal);
        // The brush's letters lack the last one.
        Assert.False(Write("夏侯渊").StartsWith(brushed, StringComparison.Ordinal));
    }

    private static string Write(string word)
    {
        using var outline = Lettering.Outline(word, 100, i => new SKPoint(100 * i, 0));
        return outline.ToSvgPathData();
    }
}
