using System.Numerics;
using Engine;

namespace Game;

/// <summary>Tells whether a tap would meet a view and not the scene.</summary>
public sealed class ClickIsOverUI
{
    public static ClickIsOverUI Instance { get; } = new();

    /// <param name="fingerID">There is one pointer only, whatever its number.</param>
    public bool IsPointerOverUIObject(int fingerID) => ViewEvents.IsPointerOver;

    public bool IsPointerOverUIObject(Vector2 screenPosition) => ViewHits.At(screenPosition) is not null;

    public bool IsPointerOverUIObject(ViewCanvas canvas, Vector2 screenPosition) => ViewHits.At(screenPosition, canvas) is not null;
}
