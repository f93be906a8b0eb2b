namespace Game;

/// <summary>The scenario list of a data set.</summary>
public sealed class DataValdorSystem
{
    /// <summary>One text a scenario: file name, comma, display name.</summary>
    public List<string> Times = [];

    /// <summary>Written by the mod tool; the game reads none of them.</summary>
    public string? TotalTimes, TotalGeneralType, TotalThings, FontDirectory, DefaultFont, TotalForce;
}
