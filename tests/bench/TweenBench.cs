using System.Diagnostics;
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>10,000 tweens that move objects at once.</summary>
public static class TweenBench
{
    private const int Count = 10000;
    private const int Frames = 300;

    public static void Run()
    {
        Loop.Reset();
        for (var i = 0; i < Count; i++)
        {
            var moved = new SceneObject("moved");
            if (i % 2 == 0)
                Tweens.Move(moved, new Vector3(i, 100, 0), 60, Ease.OutCubic);
            else
                Tweens.PingPong(moved, 0.1f, t => moved.LocalScale = new Vector3(t));
        }
        Loop.Steps(30);
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        Loop.Steps(Frames);
        watch.Stop();
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Console.WriteLine($"{Tweens.Count} tweens: {watch.Elapsed.TotalMilliseconds / Frames:0.00} ms a step, {allocated / Frames} bytes");
        Loop.Reset();
    }
}
