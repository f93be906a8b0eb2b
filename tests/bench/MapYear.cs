using Engine;
using Game;

namespace Bench;

/// <summary>Plays the game without a window and without a player: the map's months, then the yearly phase of the scripts.</summary>
public static class MapYear
{
    private const int Second = 30;
    private const int Month = 5 * Second;

    /// <summary>Milliseconds of work in the longest tick of the computer kings, one a second, since somebody set it to 0.</summary>
    public static double LongestTick { get; set; }

    private static GamePublic Game => GamePublic.Instance;

    /// <summary>Plays one year; false when the game ended in it.</summary>
    public static bool Play()
    {
        var screens = (GameStatesManager)Game.GameStatesManager!;
        screens.CurrentState = screens.WorldMapState;
        var map = WorldMapControl.Instance;
        var events = HistoricalEventsManager.Instance;
        events.IsGameFinish = events.IsGameOver = false;
        for (var step = 0; step < 12 * Month; step++)
        {
            Game.CurrentMonth = 1 + step / Month;
            Loop.Step();
            map.Update();
            if (step % Second == Second - 1)
            {
                var begin = Busy.Now;
                map.GrowReservists();
                LuaFunctionHelper.CallFunction("OnMonthPassed.OnMonthPassed");
                LongestTick = Math.Max(LongestTick, Busy.Now - begin);
            }
            if (events.IsGameFinish || events.IsGameOver)
                return false;
            if (!map.IsPause)
                continue;
            // Somebody tells the player something, who isn't there.
            UIManager.Instance.DestroyAllView();
            Scene.Find(nameof(MessageBox))?.Destroy();
            map.IsPause = false;
            map.m_awardString = "";
        }
        Game.CurrentMonth = 0;
        Game.CurrentYear++;
        foreach (var hook in (string[])["OnWorldMapSceneExit", "OnInternamAffairsEnter", "OnInternamAffairsExit"])
            LuaFunctionHelper.CallFunction(hook + "." + hook);
        Game.DataManager.ResetGeneralActive();
        return true;
    }
}
