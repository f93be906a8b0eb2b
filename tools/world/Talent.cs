namespace Tools.World;

/// <summary>The skills that a famous general has beyond the others of his kind: a row of talents.tsv.</summary>
public sealed record Talent(string Name, string[] Magics, string[] Strategies, string[] Formations, string[] Forces)
{
    public static Dictionary<string, Talent> Load(string path) => Sheet.Read(path)
        .Select(row => new Talent(row["名"], row.Words("技"), row.Words("策"), row.Words("阵型"), row.Words("兵种")))
        .ToDictionary(talent => talent.Name);
}
