using System.Security.Cryptography;
using System.Text;
using Game;

namespace GameTests;

public class CodecTests : GameTest
{
    /// <summary>"hello hello hello", put together by hand out of the format's description and another encoder's raw stream.</summary>
    internal static readonly string Hello =
        "4D000000" + string.Concat(Enumerable.Repeat("FF", 51)) // header length; 51 filler bytes of 0, transformed
        + "FFFFFFFFFFFFFFEE" + "FFBFFFFF" + "A2"               // length 17, dictionary 4 MB, settings 5D: reversed, inverted
        + "00000000000000000000000000"                         // the last 13 filler bytes as they are
        + "00341949EE8DE94F7F35C5A3FFFF78A40000";

    private static readonly byte[] _hello = Convert.FromHexString(Hello);

    [Fact]
    public void Blocks_of_other_encoders_are_read() => Assert.Equal("hello hello hello"u8.ToArray(), Encryption.Decrypt(_hello));

    [Fact]
    public void Blocks_come_back_whole()
    {
        byte[][] cases =
        [
            [7], new byte[300_000], Noise(200_000),
            Encoding.UTF8.GetBytes(string.Concat(Enumerable.Repeat("曹操 attacks 許昌. ", 9000))),
        ];
        foreach (var data in cases)
        {
            var block = Encryption.Encrypt(data);
            Assert.True(block.Length >= 86);
            Assert.Equal(_hello[..4], block[..4]);
            Assert.Equal(_hello[63..68], block[63..68]); // dictionary and settings never change
            Assert.Equal(data, Encryption.Decrypt(block));
            Assert.Equal(block[81..], Encryption.Encrypt(data)[81..]);
        }
        Assert.Equal([0], Encryption.Encrypt([]));
        Assert.Equal([0], Encryption.Decrypt(null));
    }

    [Fact]
    public void Progress_ends_with_the_whole()
    {
        var calls = new List<(long, long)>();
        using var block = new MemoryStream();
        LZMAFile.Compress(new MemoryStream(new byte[200_000]), block, (total, done) => calls.Add((total, done)));
        Assert.Equal((200_000, 200_000), calls[^1]);
        calls.Clear();
        block.Position = 0;
        LZMAFile.DeCompress(block, new MemoryStream(), (total, done) => calls.Add((total, done)));
        Assert.True(calls.Count > 1);
        Assert.Equal((200_000, 200_000), calls[^1]);
    }

    [Fact]
    public void Damaged_blocks_give_what_came_before_the_damage()
    {
        var text = Encoding.UTF8.GetBytes(string.Join(' ', Enumerable.Range(0, 50_000)));
        var block = Encryption.Encrypt(text);
        var cut = Encryption.Decrypt(block[..(block.Length / 2)]);
        Assert.InRange(cut.Length, text.Length / 4, text.Length - 1);
        Assert.Equal(text[..cut.Length], cut);
        Assert.NotEmpty(Errors);
        Assert.Empty(Encryption.Decrypt([5, 0, 0, 0, 1, 2, 3, 4, 5]));

        Damage.Try(Encryption.Encrypt(Encoding.UTF8.GetBytes("<Item ID=\"1\" Name=\"方天画戟\"/>")), bytes => Encryption.Decrypt(bytes));
    }

    [Fact]
    public void Cipher_gives_the_known_bytes()
    {
        var plain = Encoding.UTF8.GetBytes("曹操");
        Assert.Equal("82B6D6DBCF8EF8D49C84E1AB97BBDA93", Convert.ToHexString(AES.AESEncrypt(plain, "phrase")));
        Assert.Equal(plain, AES.AESDecrypt(AES.AESEncrypt(plain, "phrase"), "phrase"));
        Assert.Equal([16, 32, 32], new[] { 1, 16, 17 }.Select(n => AES.AESEncrypt(new byte[n], "p").Length));
        Assert.Equal("明文不得为空", Assert.Throws<ArgumentException>(() => AES.AESEncrypt([], "")).Message);
        Assert.Equal("密文不得为空", Assert.Throws<ArgumentException>(() => AES.AESDecrypt([], "")).Message);
        Assert.Equal("密钥不得为空", Assert.Throws<ArgumentException>(() => AES.AESDecrypt(plain, "")).Message);
        Assert.ThrowsAny<CryptographicException>(() => AES.AESDecrypt(new byte[15], "p"));
    }

    private static byte[] Noise(int length)
    {
        var bytes = new byte[length];
        new Random(4).NextBytes(bytes);
        return bytes;
    }
}
