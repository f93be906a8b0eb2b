namespace Game;

/// <summary>An animated part of a magic effect.</summary>
public sealed class DataThingsMagic
{
    public string Sequence = "", Type = "", Space = "", Flags = "", Process = "", Directory = "", Wait = "";
}
