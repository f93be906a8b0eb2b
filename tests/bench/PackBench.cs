using System.Diagnostics;
using Engine;
using Game;

namespace Bench;

/// <summary>A pack of 3,000 entries in 20 folders: writing, opening, and 1,000 pictures out of it.</summary>
public static class PackBench
{
    private const int Folders = 20;
    private const int Entries = 3000;
    private const int LookUps = 1000;
    private const int Side = 128;

    public static void Run()
    {
        var home = Directory.CreateTempSubdirectory("pack-bench-").FullName;
        try
        {
            var picture = Picture(home);
            for (var i = 0; i < Entries; i++)
                Vl02ToModHandler.AddOrChangeFile(Name(i), picture);
            Measure("writing the pack", () =>
            {
                var save = Tasks.Start(Vl02ToModHandler.SaveToPak_Enum(home, null, null));
                while (!save.IsDone)
                    Loop.Step();
            });
            for (var pass = 1; pass <= 2; pass++)
                Measure("opening it" + Again(pass), () => Vl02ToModHandler.ReadPak(home));
            for (var pass = 1; pass <= 2; pass++)
                Measure($"{LookUps} pictures of {Side} x {Side}" + Again(pass), LookUp);
            Measure("the same out of the cache", LookUp, keep: true);
        }
        finally
        {
            Vl02ToModHandler.Close();
            Directory.Delete(home, recursive: true);
        }
    }

    private static void LookUp()
    {
        for (var i = 0; i < LookUps; i++)
            ResourcesManager.Instance.Load<Sprite>(Name(i));
    }

    private static string Name(int entry) => $"Shape/Folder{entry % Folders}/{entry}";

    private static byte[] Picture(string home)
    {
        var texture = new Texture(Side, Side);
        for (var i = 0; i < texture.Pixels.Length; i++)
            texture.Pixels[i] = new Color32((byte)(i / Side), (byte)(i % Side * (i / Side / 8)), 90);
        File.WriteAllBytes(home + "/picture.png", texture.EncodePng());
        return new ShpHandler.ShpReader(home + "/picture.png").Buffer!;
    }

    private static string Again(int pass) => pass == 1 ? "" : ", again";

    private static void Measure(string what, Action work, bool keep = false)
    {
        if (!keep)
            ResourcesManager.Instance.UnloadUnusedAssets();
        var watch = Stopwatch.StartNew();
        work();
        Console.WriteLine($"{what,-60} {watch.Elapsed.TotalMilliseconds,6:0.0} ms");
    }
}
