namespace Game;

/// <summary>A magic plays.</summary>
public sealed class WarStatesMagic : GameState
{
    public override void Update() => WiseControl.Instance.Update();
}
