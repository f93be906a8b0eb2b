namespace Game;

/// <summary>A stratagem of one side in one fight.</summary>
public class WiseItemBase(WarControl.Side side, int level)
{
    public WarControl.Side Side { get; set; } = side;
    public int Level { get; set; } = level;
    public bool IsSuccess { get; set; } = true;

    public virtual void UnInitialize() { }

    public virtual void Update() { }
}
