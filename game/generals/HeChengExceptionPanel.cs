namespace Game;

/// <summary>The items that batch forging leaves alone.</summary>
public partial class HeChengExceptionPanel
{
    /// <summary>Reads them from the player's file.</summary>
    public static void LoadExceptionItems()
    {
    }
}
