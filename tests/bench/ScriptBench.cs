using System.Diagnostics;
using Game;

namespace Bench;

/// <summary>Calls between the game and its scripts.</summary>
public static class ScriptBench
{
    private const int Calls = 1_000_000;

    public static void Run()
    {
        var watch = Stopwatch.StartNew();
        var scripts = new LuaEnvironment();
        Console.WriteLine($"script environment with {ExampleGenConfig.LuaCallCSharp.Count} classes: {watch.ElapsedMilliseconds} ms");
        scripts.Run("""
            Hook = { Add = function(a, b) return a + b end }
            local t = Timer()
            function calls(n) local add = Utility.MathMod for i = 1, n do add(i, 7) end end
            function classCalls(n) for i = 1, n do Utility.MathMod(i, 7) end end
            function methods(n) for i = 1, n do t:Pause() end end
            function fields(n) local s = 0 for i = 1, n do s = s + t.loop end end
            function loop(n) local s = 0 for i = 1, n do s = s + i end end
            """, "bench");

        Measure("game calls a script's hook", () =>
        {
            for (var i = 0; i < Calls; i++)
                scripts.GetFunction("Hook.Add")!.Call(i, 1);
        });
        foreach (var (name, what) in new[]
        {
            ("calls", "script calls a function of the game"), ("classCalls", "the same by way of its class"),
            ("methods", "script calls a method"), ("fields", "script reads a field"), ("loop", "a step of a script's own loop"),
        })
            Measure(what, () => scripts.GetFunction(name)!.Call(Calls));
    }

    private static void Measure(string what, Action work)
    {
        work();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        work();
        var seconds = watch.Elapsed.TotalSeconds;
        Console.WriteLine($"{what + " a million times",-60} {seconds * 1000,6:0} ms, {(GC.GetAllocatedBytesForCurrentThread() - bytes) / Calls} bytes each");
    }
}
