namespace Game;

public static partial class Utility
{
    /// <summary>
    /// Sorts by exchange: each place takes whoever comes before the one who stands there. Which of two equals is first depends on
    /// it, and players are used to that.
    /// </summary>
    internal static void Sort<T>(List<T> list, Func<T, T, bool> isBefore)
    {
        for (var i = 0; i < list.Count - 1; i++)
        {
            for (var j = i + 1; j < list.Count; j++)
            {
                if (isBefore(list[j], list[i]))
                    (list[i], list[j]) = (list[j], list[i]);
            }
        }
    }
}
