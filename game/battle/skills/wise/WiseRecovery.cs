using Engine;

namespace Game;

/// <summary>The own general gains points all through the fight: one every two seconds, every second or every half.</summary>
public abstract class WiseRecovery(WarControl.Side side, int level) : WiseItemBase(side, level)
{
    private float m_timeTick;

    public override void Update()
    {
        m_timeTick += Clock.Delta * ByLevel(0.5f, 1, 2);
        // The sum of frames falls short of a whole by a hair now and then.
        if (m_timeTick < 1 - 1e-4f)
            return;
        m_timeTick = 0;
        Gain();
    }

    protected abstract void Gain();
}
