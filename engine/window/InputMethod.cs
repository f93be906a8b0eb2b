using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Tells the input method of Windows where the caret is, so that it shows the typed letters and its candidates there.</summary>
internal static partial class InputMethod
{
    private const int AtPoint = 2;

    private static Vector2 _place;

    /// <summary>The lower end of the caret in the units of an element.</summary>
    public static unsafe void Follow(SceneObject element, Vector2 caret)
    {
        if (!OperatingSystem.IsWindows())
            return;
        var at = Vector3.Transform(new Vector3(caret, 0), element.World);
        var place = Window.Area.Min + ViewCanvas.ToPixels(new Vector2(at.X, at.Y));
        if (place == _place)
            return;
        _place = place;
        var window = (nint)Raylib.GetWindowHandle();
        var context = ImmGetContext(window);
        _ = ImmSetCompositionWindow(context, [AtPoint, (int)place.X, Raylib.GetRenderHeight() - (int)place.Y, 0, 0, 0, 0]);
        _ = ImmReleaseContext(window, context);
    }

    [LibraryImport("imm32")]
    private static partial nint ImmGetContext(nint window);

    /// <summary>The form is a style, a point from the window's top left, and an area that this style ignores.</summary>
    [LibraryImport("imm32")]
    private static partial int ImmSetCompositionWindow(nint context, ReadOnlySpan<int> form);

    [LibraryImport("imm32")]
    private static partial int ImmReleaseContext(nint window, nint context);
}
