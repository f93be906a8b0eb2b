using Raylib_cs;

namespace Engine;

/// <summary>The program's window.</summary>
public static class Window
{
    public static bool IsOpen { get; private set; }

    /// <summary>Size in physical pixels of the area that the game draws in.</summary>
    public static int Width { get; private set; } = 1280;

    public static int Height { get; private set; } = 720;

    public static void Open(int width, int height)
    {
        GraphicsMemory.Quiet();
        Raylib.InitWindow(width, height, "");
        IsOpen = true;
        GraphicsMemory.WindowOpened();
    }

    public static void Close()
    {
        IsOpen = false;
        Raylib.CloseWindow();
    }
}
