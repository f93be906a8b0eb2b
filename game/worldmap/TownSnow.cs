using Engine;

namespace Game;

/// <summary>Snow on the roofs of a town, as deep as on the land round it. The south has less of it.</summary>
public sealed class TownSnow : Component
{
    private SpriteRenderer? _picture;
    private float _cold;

    /// <summary>Covers a town that stands so far down the map, where there is a picture of it in snow.</summary>
    public static void Cover(SceneObject town, string path, float y)
    {
        if (MapSeason.PictureOf(town.GetComponent<SpriteRenderer>()?.Sprite, path + "_SNOW") is not { } picture)
            return;
        var snow = Utility.AddChild(town);
        snow.Name = "Snow";
        snow.AddComponent<SpriteRenderer>().Sprite = picture;
        snow.AddComponent<TownSnow>()._cold = Math.Clamp((0.82f - y / GlobalConfig.Data.MapSizeY) * 4, 0, 1);
    }

    protected override void OnCreated() => _picture = GetComponent<SpriteRenderer>();

    protected override void Update()
    {
        if (_picture is not null)
            _picture.Color = Color.White.WithAlpha(MapSeason.Snow * _cold);
    }
}
