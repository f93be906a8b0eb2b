using System.Diagnostics;
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>A list of 1,000 rows, each a button with a picture and three texts, that scrolls in every frame.</summary>
public static class ListBench
{
    private const int Rows = 1000;
    private const int Frames = 300;

    public static void Run()
    {
        if (!Window.Open(1280, 720, hidden: true))
            return;
        Loop.Reset();
        Assets.AddRoot(Path.Combine(Repository.Root, "build/resources"));
        var root = new SceneObject("UI Root");
        root.AddComponent<ViewRect>();
        root.AddComponent<ViewCanvas>();
        var watch = Stopwatch.StartNew();
        var view = Template.Parse("List", $"""
            List 900x800 Image sprite=UI/PanelPaper ScrollView
              Rows top-wide 0x{Rows * 60}
            """).Create(root);
        var row = Template.Parse("Row", """
            Row top 860x56 pivot=center Image sprite=UI/ListRow Button Text size=28 color=black
              Name left 20,0 200x50 Text size=28 color=black align=left
              City left 300,0 200x50 Text size=28 color=black align=left
              Men right -20,0 200x50 Text size=28 color=black align=right
            """).Create(root);
        var content = view.Find("Rows")!;
        for (var i = 0; i < Rows; i++)
        {
            var copy = row.Clone(content);
            copy.Rect!.AnchoredPosition = new Vector2(0, -30 - i * 60);
            copy.Find("Name")!.GetComponent<Text>()!.Content = "武将" + i;
            copy.Find("City")!.GetComponent<Text>()!.Content = "洛阳";
            copy.Find("Men")!.GetComponent<Text>()!.Content = (i * 37 % 20000).ToString();
        }
        row.Destroy();
        Console.WriteLine($"made in {watch.ElapsedMilliseconds} ms");

        var drawing = new Stopwatch();
        Frame.Add(0, drawing.Restart);
        Frame.Add(Frame.Views + 1, drawing.Stop);
        double step = 0, draw = 0;
        long allocated = 0;
        for (var frame = -1200; frame < Frames; frame++)
        {
            if (frame == 0)
                allocated = GC.GetAllocatedBytesForCurrentThread();
            content.Rect!.AnchoredPosition = new Vector2(0, (frame + 1200) * 45 % (Rows * 60 - 800));
            watch.Restart();
            Host.Step(draw: frame >= 0 || frame % 10 == 0);
            if (frame < 0)
                continue;
            draw += drawing.Elapsed.TotalMilliseconds;
            step += watch.Elapsed.TotalMilliseconds;
        }
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Console.WriteLine($"{Rows} rows: views drawn in {draw / Frames:0.00} ms, whole frame {step / Frames:0.00} ms, {allocated / Frames} bytes a frame");
        Window.Close();
    }
}
