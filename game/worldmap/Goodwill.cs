namespace Game;

/// <summary>What a king's feelings for another one are called, in lists and by envoys alike.</summary>
internal static class Goodwill
{
    private const int LeastOfFriends = 100;

    public static bool IsFriend(int closeness) => closeness >= LeastOfFriends;

    public static string WordFor(int closeness) => closeness < 0 ? "有隙" : IsFriend(closeness) ? "交好" : "平平";
}
