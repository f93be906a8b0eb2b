using Engine;

namespace EngineTests;

/// <summary>A test that draws: it opens a hidden window and is left out where there is no display.</summary>
public sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute()
    {
        if (!Window.HasDisplay)
            Skip = "There is no display to open a window on; run it under xvfb-run.";
    }
}
