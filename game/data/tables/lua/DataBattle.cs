namespace Game;

/// <summary>A formation.</summary>
public sealed class DataBattle
{
    public string ShortName = "";

    /// <summary>A single bit: 1, 2, 4, ...</summary>
    public int ID;

    public string Name = "", Icon = "";

    /// <summary>Its value against the formation of each bit.</summary>
    public int[] Battle = [];
}
