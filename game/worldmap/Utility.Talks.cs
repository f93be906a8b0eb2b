using System.Collections;
using Engine;

namespace Game;

/// <summary>Lets questions, news and speeches come one after the other.</summary>
public static partial class Utility
{
    private const string EventView = "Prefabs/UI/HistoricalEventsHappen";
    private const string DialogueView = "Prefabs/UI_New/DialoguePanel";

    private static IState? CurrentScreen => GamePublic.Instance.GameStatesManager?.CurrentState;

    private static bool IsAnyoneTalking =>
        UIManager.Instance.GetView(EventView) is not null || UIManager.Instance.GetView(DialogueView) is not null
        || Scene.Roots.Any(root => root.GetComponent<MessageBox>().Exists());

    /// <summary>
    /// Begins a talk as soon as all before it are over. It also waits for the end of a duel that interrupts the screen; after another
    /// year has begun, or another game, nobody wants to hear it.
    /// </summary>
    public static void AfterTalks(Callback begin)
    {
        if (IsAnyoneTalking)
            TimerManager.Instance.StartTask(WaitForSilence(begin, CurrentScreen));
        else
            begin();
    }

    private static IEnumerator WaitForSilence(Callback begin, IState? screen)
    {
        var (game, year) = (RunningGame.Current, RunningGame.Current.Year);
        while (IsAnyoneTalking || CurrentScreen != screen)
        {
            yield return null;
            if (RunningGame.Current != game || game.Year != year)
                yield break;
        }
        begin();
    }
}
