namespace Game;

/// <summary>The figure of a soldier.</summary>
public sealed class DataThingsSoldier
{
    public string Sequence = "", Type = "", Space = "", Flags = "", Process = "", Directory = "";
    public string Wait = "", Walk = "", Attack = "", Win = "", Defense = "", Death = "", Pain = "";
}
