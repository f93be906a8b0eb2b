using Engine;

namespace Game;

/// <summary>The picture of a scenario's map; one that has none of its own shares the common one.</summary>
public static class MapPicture
{
    internal const string Common = "Shape/MAP/CHINAMAP";

    public static string PathOf(int scenario)
    {
        var own = $"{Common}_TIMES{scenario}";
        return ResourcesManager.Instance.IsResourcesExist(own) ? own : Common;
    }

    public static Sprite? Load(int scenario)
    {
        var path = PathOf(scenario);
        var picture = ResourcesManager.Instance.Load<Sprite>(path);
        if (picture is null)
            Debugging.LogError("The map has no picture: " + path);
        return picture;
    }
}
