namespace Game;

/// <summary>An arrow or another missile.</summary>
public sealed class DataThingsThrownWeapon
{
    public string Sequence = "", Type = "", Space = "", Life = "", Flags = "", Process = "", Directory = "";
    public string Wait = "", Death = "";
}
