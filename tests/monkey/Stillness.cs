using Engine;
using Game;

namespace MonkeyPlay;

/// <summary>Steps the game and sees that neither the date nor anybody's health or men change while something waits for the player.</summary>
internal sealed class Stillness(FaultBook faults)
{
    private static GamePublic Game => GamePublic.Instance;

    public void Step(int count)
    {
        var before = Look();
        for (; count > 0; count--)
        {
            Host.Step(draw: false);
            var now = Look();
            if (before is not null && now is not null && now != before)
                faults.Note("the world moves while the player is asked", $"{before} became {now}");
            before = now;
        }
    }

    /// <summary>What must stay; null while nothing waits.</summary>
    private static (string, int, int, int)? Look()
    {
        var screen = Game.GameStatesManager?.CurrentState;
        if (!WorldWaits.IsAny || FadePanel.Instance.IsFading || screen is not (WorldMapState or WarState))
            return null;
        var sum = 0;
        foreach (var general in Game.DataManager.Generals.Values)
            sum += general.CurHP + general.SoldierCur + general.KnightCur;
        return (screen.Name, Game.CurrentYear, Game.CurrentMonth, sum);
    }
}
