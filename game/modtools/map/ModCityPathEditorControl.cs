using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The editor of a scenario's cities and roads on the map. Changes stay in its tables and its scene until they are saved into
/// the pack.
/// </summary>
public sealed partial class ModCityPathEditorControl : Singleton<ModCityPathEditorControl>
{
    private const string m_cityConfigPath = "Config/vl02/Times{0}_City";
    private const string m_pathConfigPath = "Config/vl02/Times{0}_Path";

    private readonly float m_cameraSizeMin = 25;
    private readonly float m_zoomSpeed = 100;
    private float m_cameraSizeMax;
    private float xOffMax;
    private float yOffMax;

    /// <summary>The scenario, whose first has the number 1.</summary>
    private int m_timesIndex;
    private SceneObject? m_mapSceneRoot;

    private static Camera? Camera => GamePublic.Instance.SceneCamera;

    /// <summary>Opens the editor for a scenario; the first has the number 1.</summary>
    public void Initialize(int timesIndex)
    {
        m_timesIndex = timesIndex;
        ModCityPathEditorUIPanel.Show(timesIndex);
        InitData();
        Build();
        InitInput();
    }

    /// <summary>Back to the menu; what isn't saved is lost.</summary>
    public override void UnInitialize()
    {
        m_mapSceneRoot?.Destroy();
        m_mapSceneRoot = null;
        ModCityPathEditorUIPanel.DestroyView();
        MainBG.Show();
        ModEditorPanel.Show();
        UnInitInput();
    }

    public void InitData()
    {
        m_dicCityData = ModEditorHelper.LoadConfig(PathOf(m_cityConfigPath, m_timesIndex), CityKey) ?? new ModTable();
        InitPathData(LoadRoads(m_timesIndex));
    }

    public void Build()
    {
        CreateMap();
        CreateCity();
        CreatePath();
    }

    public void CreateMap()
    {
        // The author may have replaced the picture since it was last shown.
        WorldMapControl.Instance.m_dicMap.Clear();
        var picture = WorldMapControl.Instance.GetWorldMapSprite(m_timesIndex);
        m_mapSceneRoot?.Destroy();
        m_mapSceneRoot = MapScene.CreateRoot();
        MapScene.CreatePicture(m_mapSceneRoot, picture);
    }

    /// <summary>Puts the edited cities and roads into the pack.</summary>
    public void Save()
    {
        if (m_dicCityData.Count == 0)
        {
            MessageBox.Show("没有数据不能保存!");
            return;
        }
        UpdateInfo();
        ModEditorHelper.SaveConfig(PathOf(m_cityConfigPath, m_timesIndex), m_dicCityData, false);
        // A city that came back under its name keeps its people.
        m_listCityDelete.RemoveAll(m_dicCityData.ContainsKey);
        if (m_listCityDelete.Count > 0)
            ScenarioReferences.ForgetCities(m_listCityDelete);
        ModEditorHelper.SaveConfig(PathOf(m_pathConfigPath, m_timesIndex), GetRoadTable(), true);
    }

    // ---- the camera

    public void InitInput()
    {
        var settings = GlobalConfig.Data;
        ScreenControl.Instance.Initialize(settings.DesignScreenWidth, settings.DesignScreenHeight);
        var size = settings.DesignScreenHeight / 2;
        m_cameraSizeMax = size + (settings.MapSizeY - settings.DesignScreenHeight) * 0.5f * 0.5f;
        if (Camera is { } camera)
        {
            (camera.Orthographic, camera.HalfHeight, camera.Near, camera.Far) = (true, size, -100, 100);
            Check(camera.Object.LocalPosition);
        }
        InputManager.Instance.AddOnMouseMoveEvent(OnMouseMove);
        InputManager.Instance.AddOnMouseZoomEvent(OnZoom);
    }

    public void UnInitInput()
    {
        InputManager.Instance.RemoveOnMouseMoveEvent(OnMouseMove);
        InputManager.Instance.RemoveOnMouseZoomEvent(OnZoom);
    }

    /// <summary>Moves the camera to the nearest place where it sees only the map.</summary>
    public void Check(Vector3 position)
    {
        if (Camera is not { } camera)
            return;
        (xOffMax, yOffMax) = MapCameraControl.FarthestPlace(camera.HalfHeight);
        camera.Object.LocalPosition = new Vector3(MapCameraControl.Within(position.X, xOffMax), MapCameraControl.Within(position.Y, yOffMax), position.Z);
    }

    public void OnMouseMove(Vector3 delta)
    {
        if (Camera is { } camera)
            Check(camera.Object.LocalPosition + delta);
    }

    /// <summary>Positive shows more of the map.</summary>
    public void OnZoom(float delta)
    {
        if (Camera is not { } camera)
            return;
        camera.HalfHeight = Math.Clamp(camera.HalfHeight + m_zoomSpeed * delta, m_cameraSizeMin, Math.Max(m_cameraSizeMin, m_cameraSizeMax));
        Check(camera.Object.LocalPosition);
    }

    private static string PathOf(string path, int times) => string.Format(System.Globalization.CultureInfo.InvariantCulture, path, times);
}
