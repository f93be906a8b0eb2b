using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Bench;

/// <summary>How long this thread has worked, in milliseconds. Where the system tells it, what others do on the machine doesn't count.</summary>
internal static partial class Busy
{
    private const int OfThread = 3;

    public static double Now => OperatingSystem.IsLinux() && Read(OfThread, out var time) == 0
        ? time.Seconds * 1e3 + time.Nanoseconds / 1e6
        : Stopwatch.GetTimestamp() * 1e3 / Stopwatch.Frequency;

    private record struct Time(nint Seconds, nint Nanoseconds);

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int Read(int clock, out Time time);
}
