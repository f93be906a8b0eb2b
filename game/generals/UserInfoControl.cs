namespace Game;

/// <summary>The player's purse of coins.</summary>
public partial class UserInfoControl : Singleton<UserInfoControl>
{
    public int Money { get; set; }

    /// <summary>What the player has paid for coins, in yuan.</summary>
    public int Rmb { get; set; }

    public void SaveInfo() { }
}
