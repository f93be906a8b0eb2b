namespace Game;

/// <summary>The scenery of a battlefield, kept for the scripts; no fight uses it.</summary>
public sealed class DataTerrain
{
    public string Sequence = "", SoundTrack = "";
    public string Floor = "", Foreground = "", Midground = "", Background = "";
}
