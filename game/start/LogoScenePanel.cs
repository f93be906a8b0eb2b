using Engine;

namespace Game;

/// <summary>The first scene: a notice comes and goes, then the main scene begins.</summary>
public sealed class LogoScenePanel : Component
{
    private const float FADE_TIME = 0.5f;
    private const float FINISH_TIME = 2;

    private int m_state = 3;
    private float m_timetick;

    public Image m_logo = null!;
    public Image m_zhonggao = null!;

    protected override void OnCreated()
    {
        m_logo.Object.SetActive(false);
        m_zhonggao.Object.SetActive(false);
    }

    protected override void Update()
    {
        m_timetick += Clock.Delta;
        var share = m_timetick / FADE_TIME;
        switch (m_state)
        {
            case 3 when share < 1:
                SetAlpha(m_logo, 1 - share);
                break;
            case 3:
                m_zhonggao.Object.SetActive(true);
                SetAlpha(m_zhonggao, 0);
                Next();
                break;
            case 4 when share < 1:
                SetAlpha(m_zhonggao, share);
                break;
            case 5 when m_timetick <= FINISH_TIME:
                SetAlpha(m_zhonggao, 1);
                break;
            case 6 when share < 1:
                SetAlpha(m_zhonggao, 1 - share);
                break;
            case 6:
                m_zhonggao.Object.SetActive(false);
                Next();
                break;
            case 7 when share <= 1:
                break;
            case 7:
                Scene.Load("MainScene");
                Next();
                break;
            case 4 or 5:
                Next();
                break;
        }
    }

    private void Next()
    {
        m_state++;
        m_timetick = 0;
    }

    private static void SetAlpha(Image image, float alpha) => image.Color = image.Color.WithAlpha(alpha);
}
