using Engine;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace EngineTests;

/// <summary>Each test begins with an empty scene at time 0 and steps time itself.</summary>
public abstract class EngineTest : IDisposable
{
    protected List<string> Errors { get; } = [];

    protected EngineTest()
    {
        Loop.Reset();
        Log.Written += Note;
    }

    public virtual void Dispose()
    {
        Log.Written -= Note;
        Loop.Reset();
    }

    private void Note(string text, string stack, LogKind kind)
    {
        if (kind >= LogKind.Error)
            Errors.Add(text);
    }
}
