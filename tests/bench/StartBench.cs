using System.Diagnostics;
using Engine;
using Game;

namespace Bench;

/// <summary>Starts the game twice in real time, from the main scene to the title menu: the first start also releases the data set.</summary>
public static class StartBench
{
    public static void Run()
    {
        var home = Directory.CreateTempSubdirectory("game-bench-").FullName;
        UserFolder.Path = home;
        GameTypes.Register();
        if (!Window.Open(1280, 720, hidden: true))
            return;
        foreach (var name in (string[])["first start", "next start"])
        {
            Vl02ToModHandler.Close();
            GamePublic.Reset();
            UIManager.Reset();
            Assets.Reset();
            Loop.Reset();
            var watch = Stopwatch.StartNew();
            Assets.AddRoot(Path.Combine(Repository.Root, "build/resources"));
            GamePublic.Instance.IsPlayAnim = true;
            Scene.Load("MainScene");
            double longest = 0, busy = 0;
            for (var step = 1; GamePublic.Instance.GameStatesManager?.CurrentState is null && step < 3000; step++)
            {
                var begin = watch.Elapsed.TotalSeconds;
                Host.Step();
                var time = watch.Elapsed.TotalSeconds - begin;
                longest = Math.Max(longest, time);
                busy += time;
                if (step * Clock.StepSeconds - watch.Elapsed.TotalSeconds is > 0 and var early)
                    Thread.Sleep(TimeSpan.FromSeconds(early));
            }
            Console.WriteLine($"{name}: {watch.Elapsed.TotalSeconds:0.00} s to the title, {busy:0.00} s of work, longest frame {longest * 1000:0} ms");
        }
        Window.Close();
        Vl02ToModHandler.Close();
        Loop.Reset();
        Directory.Delete(home, recursive: true);
    }
}
