using System.Buffers.Binary;
using System.Text;
using Game;

namespace GameTests;

public class CodecTests
{
    /// <summary>"hello hello hello" as a raw LZMA stream of another encoder.</summary>
    private const string Hello = "LZMA";

    [Fact]
    public void RoundTrip()
    {
        byte[][] cases = [[7], new byte[300_000], Encoding.UTF8.GetBytes(string.Concat(Enumerable.Repeat("曹操 attacks 許昌. ", 9000))), Noise(200_000)];
        foreach (var data in cases)
        {
            var block = Encryption.Encrypt(data);
            Assert.True(block.Length >= 86);
            Assert.Equal(data, Encryption.Decrypt(block));
        }
    }

    private static byte[] Noise(int length)
    {
        var bytes = new byte[length];
        new Random(4).NextBytes(bytes);
        return bytes;
    }
}
