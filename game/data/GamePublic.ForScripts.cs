namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class GamePublic
{
    public bool IsIOS => false;
}
