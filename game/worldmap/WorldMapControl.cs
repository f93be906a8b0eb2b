namespace Game;

/// <summary>The map and all that stands on it, while it is shown.</summary>
public sealed partial class WorldMapControl : Singleton<WorldMapControl>
{
    /// <summary>The scenario's map picture; its size becomes the size of the map.</summary>
    public Engine.Sprite? GetWorldMapSprite() => null;

    /// <summary>Shows the flag of the city's king.</summary>
    public void SetCityFlag(string cityName) { }
}
