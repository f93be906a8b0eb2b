using Engine;
using Game;
using MonkeyPlay;

// monkey play|files SEED SECONDS [OUTPUT]
if (args is not [("play" or "files") and var what, var seedText, var secondsText, ..] || !int.TryParse(seedText, out var seed) || !int.TryParse(secondsText, out var seconds))
{
    Console.Error.WriteLine("monkey play|files SEED SECONDS [OUTPUT]");
    return 2;
}
var root = AppContext.BaseDirectory;
while (!File.Exists(Path.Combine(root, "Game.slnx")))
    root = Path.GetDirectoryName(root) ?? throw new DirectoryNotFoundException("The monkey plays in its source tree.");
var output = args.ElementAtOrDefault(3) ?? Path.Combine(root, "build/monkey", what + seed);
Directory.CreateDirectory(output);
UserFolder.Path = Directory.CreateTempSubdirectory("monkey-").FullName;
// The file browser begins in the player's home.
Environment.SetEnvironmentVariable("HOME", UserFolder.Path);

Rng.Seed(seed);
GameTypes.Register();
Assets.AddRoot(Path.Combine(root, "build/resources"));
LocalActivity.PackageFolder = Path.Combine(root, "build/data");
Window.Open(1280, 720, hidden: true);
GamePublic.Instance.IsPlayAnim = true;
Scene.Load("MainScene");

var faults = new FaultBook(output);
if (what == "play")
    new Monkey(seed, faults).Play(TimeSpan.FromSeconds(seconds));
else
    new FileMonkey(seed, faults).Play(TimeSpan.FromSeconds(seconds));
Loop.Finish();
Window.Close();
Directory.Delete(UserFolder.Path, recursive: true);
Console.WriteLine($"monkey {what} {seed}: {faults.Actions} actions, {(faults.Count == 0 ? "1 passed, 0 failed" : "0 passed, 1 failed")}");
return faults.Count == 0 ? 0 : 1;
