using Engine;

namespace Game;

/// <summary>Lets a figure in the background do something else every few seconds.</summary>
public class ChangeAnimation : Component
{
    private float m_time;
    private float m_timeTick;

    protected override void OnCreated() => DrawTime();

    protected override void Update()
    {
        m_timeTick += Clock.Delta;
        if (m_timeTick <= m_time)
            return;
        m_timeTick = 0;
        DrawTime();
        if (GetComponent<SkeletonRenderer>() is { Player: { } player, Skeleton.Animations: { Count: > 0 } all })
            player.SetAnimation(0, all.ElementAt(Rng.Range(0, all.Count)).Key, true);
    }

    private void DrawTime() => m_time = Rng.Range(2, 10);
}
