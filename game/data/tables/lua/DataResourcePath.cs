namespace Game;

/// <summary>A resource that the scripts name.</summary>
public sealed class DataResourcePath
{
    public string Name = "", Path = "";
}
