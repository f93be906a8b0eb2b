namespace Bench;

/// <summary>Each troop type against each other one, a hundred men a side: men left more than the enemy's.</summary>
public static class TroopsBench
{
    private const int Fights = 10;

    public static void Run()
    {
        string[] forces = ["刀", "枪", "盾", "弓", "弩", "骑", "突", "射", "戟", "藤", "舟", "娘"];
        (int A, int B)[] pairs = [.. from a in Enumerable.Range(0, forces.Length) from b in Enumerable.Range(a + 1, forces.Length - a - 1) select (a, b)];
        var results = Jobs.Run("troops", pairs.Length, job => EvenFight.Average(new(forces[pairs[job].A]), new(forces[pairs[job].B]), Jobs.Scale(Fights), job + 1));
        if (results.Length == 0)
            return;
        var men = new double[forces.Length, forces.Length];
        foreach (var ((a, b), result) in pairs.Zip(results))
            (men[a, b], men[b, a]) = (result.Men, -result.Men);
        Console.WriteLine("    " + string.Concat(forces.Select(force => $"{force,4}")) + "   all");
        for (var a = 0; a < forces.Length; a++)
            Console.WriteLine($"{forces[a]}  " + string.Concat(Enumerable.Range(0, forces.Length).Select(b => $"{men[a, b],5:0}")) + $"{Mean(a),6:0}");
        string[] best = [.. Enumerable.Range(0, forces.Length).Select(b => forces[Enumerable.Range(0, forces.Length).MaxBy(a => men[a, b])])];
        Console.WriteLine("best answer to each: " + string.Join(", ", forces.Zip(best).Select(pair => $"{pair.First} {pair.Second}")));
        string[] useless = [.. forces.Except(best)];
        Goals.Print("troop types that are the best answer to nobody", useless.Length == 0 ? "none" : string.Join(' ', useless), "none", useless.Length == 0);
        var spread = Enumerable.Range(0, forces.Length).Select(Mean).ToArray();
        Goals.Print("men left more than the enemy over all opponents", $"{spread.Min():0} to {spread.Max():0}", "within 12", spread.All(mean => Math.Abs(mean) <= 12));

        double Mean(int a) => Enumerable.Range(0, forces.Length).Sum(b => men[a, b]) / (forces.Length - 1);
    }
}
