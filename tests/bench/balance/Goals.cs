namespace Bench;

/// <summary>A line of the table of what the balance promises.</summary>
internal static class Goals
{
    public static void Print(string what, string now, string goal, bool isMet) => Console.WriteLine($"{(isMet ? "  " : "! ")}{what}: {now} (goal: {goal})");
}
