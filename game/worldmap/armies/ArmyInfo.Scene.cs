namespace Game;

public sealed partial class ArmyInfo
{
    /// <summary>The object on the map; null while no map is shown.</summary>
    public ArmyControl? ArmyCtrl { get; set; }
}
