using Engine;

namespace Game;

/// <summary>The first scene: a notice comes and goes, then the main scene begins.</summary>
public sealed class LogoScenePanel : Component
{
    private const float FADE_TIME = 0.5f;
    private const float FINISH_TIME = 2;

    private enum Part { LogoGoes, NoticeComes, NoticeStays, NoticeGoes, Dark, Over }

    private Part m_state;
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
            case Part.LogoGoes when share < 1:
                SetAlpha(m_logo, 1 - share);
                break;
            case Part.LogoGoes:
                m_zhonggao.Object.SetActive(true);
                SetAlpha(m_zhonggao, 0);
                Next();
                break;
            case Part.NoticeComes when share < 1:
                SetAlpha(m_zhonggao, share);
                break;
            case Part.NoticeStays when m_timetick <= FINISH_TIME:
                SetAlpha(m_zhonggao, 1);
                break;
            case Part.NoticeGoes when share < 1:
                SetAlpha(m_zhonggao, 1 - share);
                break;
            case Part.NoticeGoes:
                m_zhonggao.Object.SetActive(false);
                Next();
                break;
            case Part.Dark when share <= 1:
                break;
            case Part.Dark:
                Scene.Load("MainScene");
                Next();
                break;
            case Part.NoticeComes or Part.NoticeStays:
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
