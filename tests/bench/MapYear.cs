using Engine;
using Game;

namespace Bench;

/// <summary>Plays the game without a window and without a player: the map's months, then the yearly phase of the scripts.</summary>
public sealed class MapYear
{
    private const int StepsOfYear = 60 * 30;

    private static GamePublic Game => GamePublic.Instance;

    /// <summary>Steps in which something had stopped the map for the player; nobody answers, so it goes on at once.</summary>
    public int Messages { get; private set; }

    /// <summary>Plays one year; false when the game ended in it.</summary>
    public bool Play()
    {
        var screens = Game.GameStatesManager!;
        screens.CurrentState = screens.WorldMapState;
        Game.CurrentMonth = 1;
        var clock = new MapClock();
        for (var i = 0; i < StepsOfYear; i++)
        {
            Loop.Step();
            clock.Step();
            screens.Update();
            if (screens.CurrentState != screens.WorldMapState)
                return false;
            if (!WorldMapControl.Instance.IsPause)
                continue;
            Messages++;
            WorldMapControl.Instance.IsPause = false;
        }
        PlayInternalAffairs();
        return true;
    }

    private static void PlayInternalAffairs()
    {
        Game.CurrentMonth = 0;
        Game.CurrentYear++;
        foreach (var hook in (string[])["OnWorldMapSceneExit", "OnInternamAffairsEnter", "OnInternamAffairsExit"])
            LuaFunctionHelper.CallFunction(hook + "." + hook);
        Game.DataManager.ResetGeneralActive();
    }
}
