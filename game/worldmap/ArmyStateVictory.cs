using Engine;

namespace Game;

/// <summary>The army has won and celebrates for a moment.</summary>
public sealed class ArmyStateVictory(ArmyControl owner) : ArmyStateBase(owner)
{
    private const float Seconds = 2;

    private float m_timeTick;

    public override void OnEnter()
    {
        m_timeTick = Seconds;
        Begin(ArmyControl.State.Victory, false);
        ArmyControl.Play(pictures => pictures.Win, true);
    }

    public override void Update()
    {
        m_timeTick -= Clock.Delta;
        // An army that waited before a full city has nowhere to march on to.
        if (m_timeTick <= 0)
            GoOn();
    }
}
