using Engine;

namespace Game;

/// <summary>How the screen's shape compares with the one that the data set was drawn for.</summary>
public sealed partial class ScreenControl : Singleton<ScreenControl>
{
    private float m_screenAspectRatio;
    private float m_designAspect;
    private float m_scaleRatio;
    private float m_functionRatio;

    /// <summary>The screen's aspect by the design's: above 1 the screen is wider.</summary>
    public float ScaleRatio => m_scaleRatio;

    /// <summary>The share to which views shrink on a narrower screen; 1 on wider ones.</summary>
    public float FunctionRatio => m_functionRatio;

    public void Initialize(float DesignScreenWidth, float DesignScreenHeight)
    {
        m_screenAspectRatio = Window.Size.X / Window.Size.Y;
        m_designAspect = DesignScreenWidth / DesignScreenHeight;
        m_scaleRatio = m_screenAspectRatio / m_designAspect;
        m_functionRatio = m_screenAspectRatio < m_designAspect ? m_scaleRatio : 1;
    }
}
