namespace Game;

/// <summary>The input and output of a packing or unpacking. The streams belong to the caller.</summary>
public sealed class FileChangeInfo
{
    public string? inpath;
    public string? outpath;
    public Stream? inputStream;
    public Stream? outputStream;
    public ProgressDelegate? progressDelegate;
}
