using System.Diagnostics;
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>150 flags that wave, each with a material of its own.</summary>
public static class FlagBench
{
    private const int Flags = 150;
    private const int Frames = 300;

    public static void Run()
    {
        if (!Window.Open(1280, 720, hidden: true))
            return;
        Loop.Reset();
        new SceneObject("camera").AddComponent<Camera>().Background = new Color(0.6f, 0.62f, 0.5f);
        var picture = new Texture(64, 40);
        for (var y = 0; y < picture.Height; y++)
        {
            for (var x = 0; x < picture.Width; x++)
                picture.SetPixel(x, y, x < 3 ? new Color32(70, 50, 30) : new Color32(170, 40, (byte)(30 + y)));
        }
        var sprite = new Sprite(picture, new Rect(0, 0, 64, 40), Vector2.Zero);
        var materials = new Material[Flags];
        for (var i = 0; i < Flags; i++)
        {
            var flag = new SceneObject("flag") { LocalPosition = new Vector3(i % 15 * 80 - 600, i / 15 * 66 - 330, 0) };
            var renderer = flag.AddComponent<SpriteRenderer>();
            renderer.Sprite = sprite;
            renderer.Material = materials[i] = new Material(MaterialEffect.Wave);
            materials[i].SetFloat("_Strength", 2 + i % 3);
        }
        var watch = new Stopwatch();
        long allocated = 0;
        for (var frame = -30; frame < Frames; frame++)
        {
            if (frame == 0)
            {
                watch.Reset();
                allocated = GC.GetAllocatedBytesForCurrentThread();
            }
            for (var i = 0; i < Flags; i++)
                materials[i].SetFloat("_Offset", (frame + i * 7) * Clock.StepSeconds);
            watch.Start();
            Host.Step();
            watch.Stop();
        }
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Console.WriteLine($"{Flags} flags, {Batch.LastFrame.Quads} quads in {Batch.LastFrame.Calls} calls: "
            + $"frame with its display {watch.Elapsed.TotalMilliseconds / Frames:0.00} ms, {allocated / Frames} bytes a frame");
        if (Environment.GetEnvironmentVariable("BENCH_SHOT") is { Length: > 0 } shot)
        {
            Frame.Save(shot);
            Host.Step();
        }
        Window.Close();
    }
}
