using Engine;

namespace Game;

/// <summary>Closing words that write themselves, stay a while and fade away.</summary>
public class EndWordShow : Component
{
    private const float TypingSeconds = 13;
    private const float HoldingSeconds = 2;
    private const float FadingSeconds = 2;

    private enum State
    {
        Typing,
        Holding,
        Fading,
        Done,
    }

    private Text? m_text;
    private string m_wordAll = "";
    private State m_state;
    private int m_wordIndex;
    private float m_timeTick;
    private float m_deltaTime;

    protected override void OnCreated()
    {
        m_text = GetComponent<Text>();
        m_wordAll = m_text?.Content ?? "";
        m_deltaTime = TypingSeconds / Math.Max(1, m_wordAll.Length);
        Utility.SetText(Object, "");
        Utility.SetTimeScale(1);
    }

    protected override void Update()
    {
        if (m_text is null || m_state == State.Done)
            return;
        m_timeTick += Clock.Delta;
        switch (m_state)
        {
            case State.Typing:
                Type();
                break;
            case State.Holding when m_timeTick >= HoldingSeconds:
                Enter(State.Fading);
                break;
            case State.Fading:
                m_text.Color = Color.White.WithAlpha(Math.Max(0, 1 - m_timeTick / FadingSeconds));
                if (m_timeTick >= FadingSeconds)
                    Enter(State.Done);
                break;
        }
    }

    /// <summary>A long text has more letters than there are frames, so several may come at once.</summary>
    private void Type()
    {
        for (; m_timeTick >= m_deltaTime - 1e-4f && m_wordIndex < m_wordAll.Length; m_timeTick -= m_deltaTime)
            m_wordIndex++;
        m_text!.Content = m_wordAll[..m_wordIndex];
        if (m_wordIndex >= m_wordAll.Length)
            Enter(State.Holding);
    }

    private void Enter(State state)
    {
        m_state = state;
        m_timeTick = 0;
    }
}
