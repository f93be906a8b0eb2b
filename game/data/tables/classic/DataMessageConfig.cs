namespace Game;

/// <summary>The place of a dialogue text; kept for the scripts.</summary>
public sealed class DataMessageConfig
{
    public int ID, NextID, Position, ShowDirectly;
    public string? MessageID;
}
