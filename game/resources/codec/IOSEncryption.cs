namespace Game;

/// <summary>
/// The fixed transform of a codec block's header: each whole 64-byte block is reversed and its bits are inverted.
/// Applying it twice gives the bytes back. It hides nothing; stored blocks just have this form.
/// </summary>
public static class IOSEncryption
{
    private const int BlockSize = 64;

    /// <summary>Works in place; bytes behind the last whole block stay as they are.</summary>
    public static void Transform(Span<byte> bytes)
    {
        for (; bytes.Length >= BlockSize; bytes = bytes[BlockSize..])
        {
            var block = bytes[..BlockSize];
            block.Reverse();
            foreach (ref var b in block)
                b = (byte)~b;
        }
    }
}
