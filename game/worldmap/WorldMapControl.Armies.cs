using Engine;

namespace Game;

// The step of the armies.
public sealed partial class WorldMapControl
{
    /// <summary>Moves all armies for one frame. What one of them does may pause the map: then the others wait.</summary>
    public void Update()
    {
        RememberView();
        ShowStillness();
        if (IsPause)
            return;
        // Attacks add armies while this goes on.
        for (var i = 0; i < State.Armys.Count; i++)
        {
            var army = State.Armys[i];
            if (army.IsGone)
                continue;
            // A record that came without an object, out of an event or a save, gets one now.
            var scene = army.ArmyCtrl is { } own && own.EntityObject.Exists() ? own : new ArmyControl(army);
            scene.Update();
            if (IsPause)
                return;
        }
        for (var i = State.Armys.Count - 1; i >= 0; i--)
        {
            if (!State.Armys[i].IsGone)
                continue;
            State.Armys[i].ArmyCtrl?.Destroy();
            State.Armys.RemoveAt(i);
        }
        // Kings also fall where nobody looks: in battles, through plots and events.
        if (IsGameDecided)
            CheckIsGameOver();
    }
}
