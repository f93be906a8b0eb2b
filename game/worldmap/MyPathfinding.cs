namespace Game;

/// <summary>The roads of the running scenario, and the ways along them.</summary>
public sealed partial class MyPathfinding : Singleton<MyPathfinding>
{
    /// <summary>Reads the roads from the scenario's table.</summary>
    public override void Initialize() { }
}
