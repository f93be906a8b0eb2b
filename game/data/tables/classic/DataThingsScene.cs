namespace Game;

/// <summary>An object of the scenery.</summary>
public sealed class DataThingsScene
{
    public string Sequence = "", Type = "", Space = "", Flags = "", Process = "", Directory = "", Wait = "";
}
