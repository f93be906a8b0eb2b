namespace Game;

/// <summary>The flag of a king.</summary>
public sealed class DataThingsFlags
{
    public string Sequence = "", Type = "", Space = "", FLAGS = "", Process = "", Directory = "", Wait = "";
}
