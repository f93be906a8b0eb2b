namespace Game;

/// <summary>Totals of the old object system; kept for the scripts, no table fills it at start-up.</summary>
public sealed class DataThingsSystem
{
    public string? TotalObjectDefine;
}
