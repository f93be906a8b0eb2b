using System.Numerics;

namespace Engine;

/// <summary>Lets cameras draw the views that stand in the scene, among everything else by their z.</summary>
internal sealed class SceneCanvases : ISceneDrawing
{
    // In the same depth as other things a view is on top.
    private const int FirstNumber = 1 << 30;

    private readonly List<ViewCanvas> _seen = [];

    public void List(DrawList list)
    {
        _seen.Clear();
        foreach (var canvas in ViewCanvas.Sorted(inScene: true))
        {
            if (!list.Camera.Sees(canvas.Object))
                continue;
            list.Add(this, null, canvas.Object.Position, FirstNumber + _seen.Count, _seen.Count);
            _seen.Add(canvas);
        }
    }

    public void Draw(int part) => ViewPainter.DrawInScene(_seen[part]);

    /// <summary>Where the front-most camera sees a pixel on the plane of a canvas; null when none sees it.</summary>
    public static Vector2? Place(ViewCanvas canvas, Vector2 pixel)
    {
        if (Camera.TopOf(canvas.Object)?.ScreenRay(pixel) is not { } ray || MathF.Abs(ray.Direction.Z) < 1e-6f)
            return null;
        var point = ray.Origin + ray.Direction * ((canvas.Object.Position.Z - ray.Origin.Z) / ray.Direction.Z);
        return new Vector2(point.X, point.Y);
    }
}
