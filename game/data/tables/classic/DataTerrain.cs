namespace Game;

/// <summary>The scenery of a battlefield.</summary>
public sealed class DataTerrain
{
    public string Sequence = "", SoundTrack = "";
    public string Floor = "", Foreground = "", Midground = "", Background = "";
}
