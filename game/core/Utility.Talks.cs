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

    /// <summary>Begins a talk as soon as all before it are over. Whoever leaves the screen meanwhile doesn't hear it.</summary>
    public static void AfterTalks(Callback begin)
    {
        if (IsAnyoneTalking)
            TimerManager.Instance.StartTask(WaitForSilence(begin, CurrentScreen));
        else
            begin();
    }

    private static IEnumerator WaitForSilence(Callback begin, IState? screen)
    {
        while (IsAnyoneTalking)
            yield return null;
        if (CurrentScreen == screen)
            begin();
    }
}
