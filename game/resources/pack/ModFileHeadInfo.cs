namespace Game;

/// <summary>One entry of the pack: where its bytes lie, or the new bytes that the next save will write.</summary>
public sealed class ModFileHeadInfo
{
    /// <summary>Upper case, "/" between folders, no extension.</summary>
    public string Path = "";

    public long Offset;
    public long Length;
    public byte[]? Buffer;

    /// <summary>Staged and not yet saved.</summary>
    public bool IsChange => Buffer is not null;

    public void ReadInfo(Stream stream)
    {
        Path = Vl02ToModHandler.ReadString(stream);
        Offset = Vl02ToModHandler.ReadInt64(stream);
        Length = Vl02ToModHandler.ReadInt64(stream);
    }

    public void WriteInfo(Stream stream)
    {
        Vl02ToModHandler.WriteString(stream, Path);
        Vl02ToModHandler.WriteInt64(stream, Offset);
        Vl02ToModHandler.WriteInt64(stream, Length);
    }

    /// <summary>The entry's bytes in the pack file.</summary>
    public byte[] ReadBuffer(Stream stream)
    {
        Vl02ToModHandler.Seek(stream, Offset);
        return Vl02ToModHandler.ReadBytes(stream, checked((int)Length), false);
    }

    /// <summary>Writes the staged bytes, if any, and releases them.</summary>
    public void WriteBuffer(Stream stream)
    {
        if (Buffer is null)
            return;
        Offset = stream.Position;
        Length = Buffer.Length;
        stream.Write(Buffer);
        Buffer = null;
    }

    internal ModFileHeadInfo Copy() => (ModFileHeadInfo)MemberwiseClone();
}
