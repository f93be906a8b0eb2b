namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class ScreenControl
{
    /// <summary>Width by height of the screen.</summary>
    public float ScreenAspectRatio => m_screenAspectRatio;

    public float DesignAspect => m_designAspect;
}
