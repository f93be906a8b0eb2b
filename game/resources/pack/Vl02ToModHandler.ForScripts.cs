namespace Game;

// What only scripts and templates call, ours or those of data sets.
public static partial class Vl02ToModHandler
{
    public const string SoundDir = "Sound";
    public const string MusicDir = "Music";

    /// <summary>Shown and set by the mod tool; neither reading nor writing looks at it.</summary>
    public static bool IsCompressed = true;
}
