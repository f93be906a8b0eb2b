namespace Game;

/// <summary>A stratagem of an adviser.</summary>
public sealed class DataWise
{
    public string Sequence = "", Execute = "";

    /// <summary>"1" low, "2" middle, "3" high.</summary>
    public string WiseLevel = "";

    public string NAME = "", ATTRIB = "", Level = "", ACTIVE = "", Icon = "";
}
