using Engine;
using Game;

namespace Bench;

/// <summary>A new player's folder and the built resources, for the benches that run the real program.</summary>
internal sealed class BenchHome : IDisposable
{
    private readonly string _path = Directory.CreateTempSubdirectory("game-bench-").FullName;

    public BenchHome()
    {
        UserFolder.Path = _path;
        GameTypes.Register();
        Assets.AddRoot(Path.Combine(Repository.Root, "build/resources"));
    }

    public void Dispose()
    {
        Vl02ToModHandler.Close();
        // The next bench waits for its own first screen.
        if (GamePublic.Instance.GameStatesManager is { } screens)
            screens.CurrentState = null;
        Loop.Reset();
        Assets.Reset();
        Directory.Delete(_path, recursive: true);
    }
}
