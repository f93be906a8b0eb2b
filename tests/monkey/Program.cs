using Engine;
using Game;

namespace MonkeyPlay;

internal static class Program
{
    private static readonly string _troop = Repository.Folder("build/monkey/troop");

    private static int Main(string[] args)
    {
        if (args is ["troop", var monkeys, var minutes, ..] && int.TryParse(monkeys, out var troop) && int.TryParse(minutes, out var time))
            return Troop.Play(troop, time, Path.GetFullPath(args.ElementAtOrDefault(3) ?? _troop)) ? 0 : 1;
        if (args is ["report", ..])
            return Troop.Report(args.ElementAtOrDefault(1) ?? _troop) ? 0 : 1;
        if (args is not [("play" or "files" or "again" or "kills" or "write") and var what, var seedText, var third, ..] || !int.TryParse(seedText, out var seed) || !(int.TryParse(third, out var count) || what == "again"))
        {
            Console.Error.WriteLine("monkey play|files SEED SECONDS [OUTPUT]\nmonkey kills SEED COUNT [OUTPUT]\nmonkey again SEED ACTIONS.play [OUTPUT]\nmonkey troop PROCESSES MINUTES [OUTPUT]\nmonkey report [OUTPUT]");
            return 2;
        }
        var isScribe = what == "write";
        var output = isScribe ? "" : args.ElementAtOrDefault(3) ?? Path.Combine(Repository.Root, "build/monkey", what + seed);
        UserFolder.Path = isScribe ? args[3] : Directory.CreateTempSubdirectory("monkey-").FullName;
        // The file browser begins in the player's home.
        Environment.SetEnvironmentVariable("HOME", UserFolder.Path);

        Rng.Seed(seed);
        GameTypes.Register();
        Assets.AddRoot(Repository.Folder("build/resources"));
        LocalActivity.PackageFolder = Repository.Folder("build/data");
        GamePublic.Instance.IsPlayAnim = true;
        if (isScribe)
        {
            Scene.Load("MainScene");
            new Scribe(seed).Work();
        }
        Directory.CreateDirectory(output);
        var faults = new FaultBook(output);
        var views = new Views(Repository.Folder("build/resources"));
        if (what != "kills")
        {
            Window.Open(1280, 720, hidden: true);
            Scene.Load("MainScene");
        }
        switch (what)
        {
            case "kills":
                new KillMonkey(seed, faults).Play(count);
                break;
            case "play":
                new Monkey(seed, faults, views).Play(TimeSpan.FromSeconds(count));
                break;
            case "again":
                new Monkey(seed, faults, views).Repeat(third);
                break;
            default:
                new FileMonkey(seed, faults).Play(TimeSpan.FromSeconds(count));
                break;
        }
        Loop.Finish();
        Window.Close();
        Directory.Delete(UserFolder.Path, recursive: true);
        File.WriteAllText(Path.Combine(output, "views.txt"), views.Report());
        Console.WriteLine($"monkey {what} {seed}: {faults.Actions} actions, {(faults.Count == 0 ? "1 passed, 0 failed" : "0 passed, 1 failed")}");
        return faults.Count == 0 ? 0 : 1;
    }

    /// <summary>Started by "dotnet", the program is its first argument.</summary>
    public static string[] Self() => Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? [Environment.GetCommandLineArgs()[0]] : [];
}
