namespace Engine;

/// <summary>
/// The room of a texture on the graphics card. It goes back when nobody knows the texture any more; the texture itself leaves the memory
/// at once, and its file with it.
/// </summary>
internal sealed class CardRoom(uint id) : IDisposable
{
    private readonly int _window = GraphicsMemory.Window;

    ~CardRoom() => GraphicsMemory.ReleaseTexture(id, _window);

    /// <summary>The number under which the graphics card knows it.</summary>
    public uint Id => id;

    /// <summary>It went with an earlier window.</summary>
    public bool IsLost => _window != GraphicsMemory.Window;

    public void Dispose()
    {
        GraphicsMemory.ReleaseTexture(id, _window);
        GC.SuppressFinalize(this);
    }
}
