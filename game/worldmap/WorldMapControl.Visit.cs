using System.Numerics;
using Engine;

namespace Game;

// Coming to the map and leaving it; where its camera looks.
public sealed partial class WorldMapControl
{
    /// <summary>Shows the map as the records have it.</summary>
    public override void Initialize()
    {
        _game = RunningGame.Current;
        State.CityChanged += SetCityFlag;
        State.ArmyChanged += ShowArmy;
        if (!m_isCreateOver)
            BuildImmediately();
        var camera = GamePublic.Instance.SceneCamera;
        if (camera is not null)
        {
            camera.Background = new Color(0.14f, 0.22f, 0.28f);
            camera.Object.LocalPosition = CameraOffset;
        }
        MapCameraControl.Instance.Initialize();
        if (GamePublic.Instance.IsFirstEnter)
        {
            GamePublic.Instance.IsFirstEnter = false;
            var home = State.GetGeneralInfo(GamePublic.Instance.CurrentKing)?.City ?? "";
            SetCameraMoveToCity(home, () => CityCommandPanel_New.Show(home, GetCityWorldPos(home)));
        }
        HistoricalEventsManager.Instance.Tell();
        ShowStillness();
        var kings = State.GetKingList();
        for (var i = kings.Count - 1; i >= 0; i--)
            CheckIsKingOver(kings[i]);
    }

    /// <summary>Clears the scene away; the records stay.</summary>
    public override void UnInitialize()
    {
        if (_game?.DataManager is { } shown)
        {
            shown.CityChanged -= SetCityFlag;
            shown.ArmyChanged -= ShowArmy;
        }
        RememberView();
        // What was to open at the end of its way belongs to this visit.
        GamePublic.Instance.SceneCamera?.Object.GetComponent<MyTween>()?.Remove();
        m_isPause = m_isFadeOver = m_isCreateOver = _isGliding = IsSetTargetCity = false;
        _shown = default;
        // A year ends and a war begins while the map waits; the next visit begins with taps.
        InputManager.Instance.SetEnable(true);
        for (var i = State.Armys.Count - 1; i >= 0; i--)
        {
            var army = State.Armys[i];
            if (army.ArmyCtrl is null)
                continue;
            army.ArmyCtrl.Destroy();
            if (army.IsGone)
                State.Armys.RemoveAt(i);
        }
        MapSceneRoot?.Destroy();
        MapSceneRoot = null;
        ClearCitys();
        MapCameraControl.Instance.UnInitialize();
    }

    /// <summary>Who saves on the map finds the same place again, not where he began the year.</summary>
    private void RememberView()
    {
        if (_game is not null && GamePublic.Instance.SceneCamera is { } camera)
            _game.CameraOffset = camera.Object.LocalPosition;
    }

    private static void ShowArmy(ArmyInfo army)
    {
        if (army.IsGone)
            army.ArmyCtrl?.Destroy();
        else
            army.ArmyCtrl?.SetArmyFlag();
    }

    public void SetCameraMoveToCity(string cityName, Callback? onfinish)
    {
        if (m_dicCityNameObject[cityName] is { IsDestroyed: false } city)
            SetCameraMoveToPoint(city.Position, onfinish);
    }

    /// <summary>Lets the camera glide to a point of the scene, as far as the map's edges allow. The map waits for what opens there.</summary>
    public void SetCameraMoveToPoint(Vector3 p, Callback? onfinish)
    {
        if (GamePublic.Instance.SceneCamera is not { } camera)
            return;
        _isGliding = onfinish is not null;
        Utility.DoTweenMoveCS(camera.Object, MapCameraControl.Instance.Clamp(p), () =>
        {
            _isGliding = false;
            onfinish?.Invoke();
        });
    }

    public Vector3 GetCityWorldPos(string cityName) => m_dicCityNameObject[cityName]?.Position ?? Vector3.Zero;
}
