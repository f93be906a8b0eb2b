namespace Game;

/// <summary>The map, where time runs.</summary>
public sealed class WorldMapState : GameState
{
    public override void Update() => WorldMapControl.Instance.Update();
}
