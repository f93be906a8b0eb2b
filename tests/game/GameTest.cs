using Engine;
using Game;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace GameTests;

/// <summary>Each test begins with an empty scene at time 0, its own user folder and a known random seed.</summary>
public abstract class GameTest : IDisposable
{
    /// <summary>Error lines of the engine's log and the game's.</summary>
    protected List<string> Errors { get; } = [];

    protected string Home { get; } = Directory.CreateTempSubdirectory("game-test-").FullName;

    protected GameTest()
    {
        Loop.Reset();
        UserFolder.Path = Home;
        Settings.SetString("WalletKey", "a key of the tests");
        GamePublic.Instance.Mod = "";
        Rng.Seed(1);
        // A test may end in the middle of a fade.
        FadePanel.Reset();
        Log.Written += Note;
        Debugging.Init(0);
    }

    public virtual void Dispose()
    {
        Log.Written -= Note;
        Loop.Reset();
        Directory.Delete(Home, recursive: true);
        GC.SuppressFinalize(this);
    }

    private void Note(string text, string stack, LogKind kind)
    {
        if (kind >= LogKind.Error)
            Errors.Add(text);
    }
}
