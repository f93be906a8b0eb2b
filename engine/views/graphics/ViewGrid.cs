using System.Numerics;

namespace Engine;

/// <summary>Where the pixels of the screen lie in the units of a canvas.</summary>
/// <param name="Origin">The corner of some pixel.</param>
/// <param name="PixelsPerUnit">How finely the canvas is seen.</param>
/// <param name="IsStraight">False where a canvas is seen at an angle, so that nothing can fall on whole pixels.</param>
internal readonly record struct ViewGrid(Vector2 Origin, float PixelsPerUnit, bool IsStraight = true)
{
    /// <summary>The grid of the screen's own canvases.</summary>
    public static ViewGrid Screen => new(ViewCanvas.ToUnits(Vector2.Zero), ViewCanvas.PixelsPerUnit);

    /// <summary>The nearest place between two pixels.</summary>
    public float SnapX(float x) => Snap(x, Origin.X);

    public float SnapY(float y) => Snap(y, Origin.Y);

    private float Snap(float place, float origin) =>
        IsStraight ? origin + MathF.Round((place - origin) * PixelsPerUnit) / PixelsPerUnit : place;
}
