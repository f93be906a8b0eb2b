namespace Game;

/// <summary>The header of a scenario.</summary>
public sealed class DataTimesSystem
{
    public string? TIME;

    /// <summary>The first year.</summary>
    public string? YEAR;

    /// <summary>Counts for the mod tool.</summary>
    public string? TotalKing, TotalGeneral, TotalCity;

    /// <summary>Its picture and its story in the menu.</summary>
    public string? SCENE, Description;
}
