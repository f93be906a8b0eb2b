using System.Numerics;
using Engine;

namespace Game;

/// <summary>A list of kings or saves beside a small map, on which the places of the chosen one stand out.</summary>
public abstract class RealmMapPanel : RealmPanel
{
    protected const float m_miniMapWidth = 640;
    protected const float m_miniMapHeight = 480;

    /// <summary>What the list scrolls.</summary>
    protected SceneObject m_root = null!;
    protected SceneObject m_itemExample = null!;
    protected SceneObject m_buttonReturn = null!;
    protected Image? m_mapPicture;
    protected SceneObject m_mapRoot = null!;

    /// <summary>The mark of a city. Its picture also means: belongs to the chosen king.</summary>
    protected SceneObject m_cityExample = null!;

    /// <summary>The mark of a pass. Its picture also means: belongs to another.</summary>
    protected SceneObject m_pointExample = null!;

    protected readonly OrderedMap<string, Image> m_dicCity = new();

    /// <summary>The size of the map in units, which the places of the cities are counted in.</summary>
    private Vector2 _mapSize;

    protected void ShowMapPicture() => ShowMapPicture(GamePublic.Instance.CurrentTimes);

    /// <summary>Shows the map of a scenario without its marks.</summary>
    protected void ShowMapPicture(int scenario)
    {
        foreach (var mark in m_dicCity.Values)
            mark.Object.Destroy();
        m_dicCity.Clear();
        var map = MapPicture.LoadSmall(scenario);
        _mapSize = map?.Size ?? new Vector2(GlobalConfig.Data.MapSizeX, GlobalConfig.Data.MapSizeY);
        if (m_mapPicture is not null)
            m_mapPicture.Sprite = map;
    }

    /// <summary>How large a mark is says what kind of place it stands for.</summary>
    protected void AddMark(string city, Vector2 place, bool isCity)
    {
        var example = isCity ? m_cityExample : m_pointExample;
        var mark = Utility.AddChild(m_mapRoot, example);
        mark.LocalScale = example.LocalScale;
        mark.Rect!.AnchoredPosition = new Vector2(m_miniMapWidth, m_miniMapHeight) / _mapSize * place;
        mark.SetActive(true);
        if (mark.GetComponent<Image>() is { } image)
            m_dicCity[city] = image;
    }

    /// <summary>Lets a king's places stand out.</summary>
    protected void ShowPlacesOf(string kingName) => ShowPlaces(GamePublic.Instance.DataManager.GetKingInfo(kingName)?.Citys ?? []);

    protected void ShowPlaces(List<string> places)
    {
        var (own, other) = (m_cityExample.GetComponent<Image>(), m_pointExample.GetComponent<Image>());
        foreach (var (city, mark) in m_dicCity)
            mark.Sprite = (places.Contains(city) ? own : other)?.Sprite;
    }
}
