namespace Game;

/// <summary>How the screen's shape compares with the one that the data set was drawn for.</summary>
public sealed partial class ScreenControl : Singleton<ScreenControl>
{
    public void Initialize(float DesignScreenWidth, float DesignScreenHeight)
    {
    }
}
