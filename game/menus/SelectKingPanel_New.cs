using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The choice of the king to play: who he is, what he holds, and where.</summary>
public sealed class SelectKingPanel_New : Component
{
    private static readonly string m_path = "Prefabs/UI_New/SelectKingPanel";

    private const int m_yOffset = -55;
    private const int m_itemHeight = 110;
    private const float m_frameHeight = 640;
    private const float m_miniMapWidth = 640;
    private const float m_miniMapHeight = 480;

    private SceneObject m_root = null!;
    private SceneObject m_itemExample = null!;
    private SceneObject m_buttonReturn = null!;
    private SceneObject m_buttonFight = null!;
    private SceneObject m_face = null!;
    private Text m_textGeneral = null!;
    private Text m_textCity = null!;
    private Text m_textCheckpoint = null!;
    private Text m_textMoney = null!;
    private Text m_textSoldier = null!;
    private Text m_textPopulation = null!;
    private Image? m_mapPicture;
    private SceneObject m_mapRoot = null!;
    private SceneObject m_cityExample = null!;
    private SceneObject m_pointExample = null!;

    private SelectKingItem? m_currentSelect;
    private List<string> m_listKing = [];
    private bool m_isMapBuild;
    private readonly OrderedMap<string, Image> m_dicCity = new();

    private static DataManager State => GamePublic.Instance.DataManager;

    public static void Show() => UIManager.Instance.ShowView(m_path);

    public static void DestroyView() => UIManager.Instance.DestroyView(m_path);

    public void OnButtonReturn_Key() => OnButtonReturn(m_buttonReturn);

    public void OnButtonFight_Key() => OnButtonFight(m_buttonFight);

    public void OnItemSelect(SelectKingItem item)
    {
        if (m_currentSelect != item)
            m_currentSelect?.OnUnselect();
        m_currentSelect = item;
        ScrollTo(item.Object);
        if (State.GetKingInfo(item.GetName()) is not { } king)
            return;
        Utility.SetGeneralFace(m_face, item.GetName());
        m_textGeneral.Content = Number(king.Generals.Count);
        m_textCity.Content = Number(king.TotalCitys);
        m_textCheckpoint.Content = Number(king.TotalLevel);
        m_textMoney.Content = Number(king.TotalMoney);
        m_textSoldier.Content = Number(king.TotalSoldier);
        m_textPopulation.Content = Number(king.TotalPopulation);
        m_mapRoot.SetActive(true);
        if (!m_isMapBuild)
            BuildMap();
        SetCityColor(item.GetName());
    }

    /// <summary>Marks all cities; how large a mark is says what kind of place it is.</summary>
    public void BuildMap()
    {
        m_isMapBuild = true;
        var scale = new Vector2(m_miniMapWidth / GlobalConfig.Data.MapSizeX, m_miniMapHeight / GlobalConfig.Data.MapSizeY);
        foreach (var city in State.Citys.Values)
        {
            var example = city.Rate < 2 ? m_pointExample : m_cityExample;
            var mark = Utility.AddChild(m_mapRoot, example);
            mark.LocalScale = example.LocalScale;
            mark.Rect!.AnchoredPosition = new Vector2(city.Pos.X, city.Pos.Y) * scale;
            mark.SetActive(true);
            if (mark.GetComponent<Image>() is { } image)
                m_dicCity[city.Name] = image;
        }
    }

    /// <summary>Lets a king's cities stand out.</summary>
    public void SetCityColor(string kingName)
    {
        var (own, other) = (m_cityExample.GetComponent<Image>(), m_pointExample.GetComponent<Image>());
        foreach (var (city, mark) in m_dicCity)
            mark.Sprite = (State.Citys[city]?.King == kingName ? own : other)?.Sprite;
    }

    protected override void OnStart()
    {
        m_itemExample.SetActive(false);
        InputManager.Instance.AddOnClickEvent(m_buttonReturn, OnButtonReturn);
        InputManager.Instance.AddOnClickEvent(m_buttonFight, OnButtonFight);
        // The picture gives the map its size, which the marks need.
        var map = WorldMapControl.Instance.GetWorldMapSprite();
        if (m_mapPicture is not null)
            m_mapPicture.Sprite = map;
        m_listKing = State.GetKingList();
        Utility.ShowList(m_root, m_itemExample, m_yOffset, m_itemHeight, m_listKing, ShowOneItem);
    }

    private void ShowOneItem(SceneObject row, string name)
    {
        var item = row.GetComponent<SelectKingItem>()!;
        item.Init(this, name);
        if (m_currentSelect is null)
            item.OnSelect();
    }

    /// <summary>Moves the list just so far that the chosen line is seen.</summary>
    private void ScrollTo(SceneObject row)
    {
        var content = m_root.Rect!;
        var top = m_yOffset - row.Rect!.AnchoredPosition.Y;
        var shown = content.AnchoredPosition.Y;
        if (top < shown)
            content.AnchoredPosition = new Vector2(content.AnchoredPosition.X, top);
        else if (top - shown > m_frameHeight)
            content.AnchoredPosition = new Vector2(content.AnchoredPosition.X, top - m_frameHeight);
    }

    private static void OnButtonReturn(SceneObject go) => FadePanel.Instance.FadeOut(1, () =>
    {
        DestroyView();
        SelectTimes_New.Show();
    });

    private void OnButtonFight(SceneObject go)
    {
        if (m_currentSelect is { } chosen)
            FadePanel.Instance.FadeOut(1, () => Begin(chosen.GetName()));
    }

    private static void Begin(string king)
    {
        GamePublic.Instance.CurrentKing = king;
        GamePublic.Instance.IsFirstEnter = true;
        GamePublic.Instance.GameStatesManager?.ChangeState(nameof(InternalAffairsState));
        DestroyView();
    }

    private static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);
}
