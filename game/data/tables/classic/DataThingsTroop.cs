namespace Game;

/// <summary>The figure of an army on the world map.</summary>
public sealed class DataThingsTroop
{
    public string Sequence = "", Type = "", Space = "", FLAGS = "", Process = "", Directory = "";
    public string Wait = "", Walk = "", Win = "", Lose = "";
}
