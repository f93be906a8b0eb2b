using System.Numerics;
using Engine;

namespace Game;

/// <summary>Tells how far an element of a view is dragged, in units of the scene.</summary>
public class UIDragEvent : Component, IPointerDrag
{
    public delegate void OnDragBegin(SceneObject go);

    public delegate void OnDragging(SceneObject go, Vector3 delta);

    public delegate void OnDragEnd(SceneObject go);

    public OnDragBegin? onBeginDrag;
    public OnDragging? onDrag;
    public OnDragEnd? onDragEnd;
    private Vector3 m_mousePoint;

    public static UIDragEvent Get(SceneObject go) => go.GetOrAdd<UIDragEvent>();

    public void OnBeginDrag(PointerEvent e)
    {
        m_mousePoint = PointInScene();
        onBeginDrag?.Invoke(Object);
    }

    public void OnDrag(PointerEvent e)
    {
        var point = PointInScene();
        onDrag?.Invoke(Object, point - m_mousePoint);
        m_mousePoint = point;
    }

    public void OnEndDrag(PointerEvent e) => onDragEnd?.Invoke(Object);

    private static Vector3 PointInScene() => GamePublic.Instance.SceneCamera!.ScreenToWorld(Input.Pointer);
}
