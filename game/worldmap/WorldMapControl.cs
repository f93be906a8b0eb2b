using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The map and all that stands on it, while it is shown. What happens there happens to the records of the running game; the
/// scene is built from them anew with each entry.
/// </summary>
public sealed partial class WorldMapControl : Singleton<WorldMapControl>
{
    private bool m_isPause;

    /// <summary>The war results have something to tell; for the scripts.</summary>
    public bool IsShowDialog;

    /// <summary>A message that waits for the map to be shown, or "".</summary>
    public string m_awardString = "";

    /// <summary>The place of the camera from one visit of the map to the next.</summary>
    public Vector3 CameraOffset { get; set; }

    /// <summary>The next click on a city answers a panel's question.</summary>
    public bool IsSetTargetCity { get; set; }

    public LuaFunction? SetTargetCityCallbackLua { get; set; }

    public Callback<string>? SetTargetCityCallbackCSharp { get; set; }

    /// <summary>What the map and all on it lie under; null while it isn't shown.</summary>
    public SceneObject? MapSceneRoot { get; private set; }

    /// <summary>Whatever asks the player something stops the map, and lets it go on at its end.</summary>
    public bool IsPause
    {
        get => m_isPause;
        set => SetIsPause(value);
    }

    /// <summary>The map is the current screen.</summary>
    public static bool IsOnMap => GamePublic.Instance.GameStatesManager?.CurrentState is WorldMapState;

    private static DataManager State => GamePublic.Instance.DataManager;

    public void SetIsPause(bool state)
    {
        m_isPause = state;
        if (!IsOnMap)
            return;
        InputManager.Instance.SetEnable(!state);
        HistoryTimePanel_New.SetActive(!state);
        foreach (var army in State.Armys.Select(army => army.ArmyCtrl).OfType<ArmyControl>())
        {
            if (state)
                army.Pause();
            else
                army.Resume();
        }
        foreach (var flag in m_dicCityNameObject.Values.Select(city => city.Find(FlagName)?.GetComponent<AnimationComponent>()))
        {
            if (state)
                flag?.Pause();
            else
                flag?.Resume();
        }
    }

    /// <summary>Shows the message that waited for the map.</summary>
    public void ShowAwardString()
    {
        if (m_awardString.Length == 0)
            return;
        IsPause = true;
        ShowBettleAwardDiaog(m_awardString);
        m_awardString = "";
    }

    /// <summary>The player's king tells something; the map goes on when he has finished.</summary>
    private void ShowBettleAwardDiaog(string message) =>
        DialoguePanel.Show(GamePublic.Instance.CurrentKing, message, () => IsPause = false, false);
}
