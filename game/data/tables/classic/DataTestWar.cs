namespace Game;

/// <summary>The sides of a test battle; kept for the scripts.</summary>
public sealed class DataTestWar
{
    public int ID;
    public string? King, Major, Wise;
    public int Money;
    public string[]? Generals;
}
