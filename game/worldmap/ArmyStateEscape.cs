using Engine;

namespace Game;

/// <summary>The army flees for a moment, out of everybody's reach, along the way and at the speed that it was given.</summary>
public sealed class ArmyStateEscape(ArmyControl owner) : ArmyStateBase(owner)
{
    private const float Seconds = 2;

    private float m_timeTick;

    public override void OnEnter()
    {
        m_timeTick = Seconds;
        Begin(ArmyControl.State.Escape, true);
        ArmyControl.Play(pictures => pictures.Lose, true);
    }

    public override void Update()
    {
        m_timeTick -= Clock.Delta;
        // Its way may have ended at gates that didn't open.
        if (m_timeTick <= 0)
            GoOn();
    }
}
