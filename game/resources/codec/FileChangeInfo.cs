namespace Game;

/// <summary>What a packing or unpacking works on. The streams belong to the caller.</summary>
public sealed class FileChangeInfo
{
    public string? inpath;
    public string? outpath;
    public Stream? inputStream;
    public Stream? outputStream;
    public ProgressDelegate? progressDelegate;
}
