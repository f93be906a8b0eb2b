using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// What the graphics driver and the picture decoder take lies outside the collector's memory. On Linux the system's library keeps
/// most of what they give back, in a store for each thread; told so, it returns large pieces at once and has few stores.
/// </summary>
internal static partial class SystemMemory
{
    private const int LargeFrom = -3, Stores = -8;

    public static void ReturnEarly()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = Set(LargeFrom, 256 << 10);
            _ = Set(Stores, 2);
        }
        catch (TypeLoadException)
        {
            // Another library, which has no such settings.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int Set(int option, int value);
}
