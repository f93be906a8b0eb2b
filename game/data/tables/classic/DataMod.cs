namespace Game;

/// <summary>A data set in a list; kept for the scripts.</summary>
public sealed class DataMod
{
    public int ID;
    public string? Directory, Name;
}
