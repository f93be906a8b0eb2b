using System.Diagnostics;
using System.Security.Cryptography;

namespace GameTests;

/// <summary>Alters good files at random, and checks that reading them stays quick, small and ends in an expected error at worst.</summary>
internal static class Damage
{
    private const long MostMemory = 256 << 20;

    public static void Try(byte[] good, Action<byte[]> read, int times = 300)
    {
        var random = new Random(11);
        for (var i = 0; i < times; i++)
        {
            var bad = Alter(good, random);
            var memory = GC.GetAllocatedBytesForCurrentThread();
            var watch = Stopwatch.StartNew();
            try
            {
                read(bad);
            }
            catch (Exception e) when (e is InvalidDataException or EndOfStreamException or CryptographicException or OverflowException or ArgumentException)
            {
            }
            Assert.True(watch.Elapsed.TotalSeconds < 5, $"alteration {i} took {watch.Elapsed}");
            var taken = GC.GetAllocatedBytesForCurrentThread() - memory;
            Assert.True(taken < MostMemory, $"alteration {i} took {taken:N0} bytes");
        }
    }

    private static byte[] Alter(byte[] good, Random random)
    {
        if (random.Next(5) == 0)
            return good[..random.Next(good.Length)];
        var bad = (byte[])good.Clone();
        for (var changes = random.Next(1, 4); changes > 0; changes--)
        {
            // Sizes and positions are where damage hurts most: put extreme numbers there too.
            var at = random.Next(bad.Length);
            if (random.Next(2) == 0 && at + 4 <= bad.Length)
                BitConverter.TryWriteBytes(bad.AsSpan(at), random.Next(3) switch { 0 => int.MaxValue, 1 => -1, _ => random.Next() });
            else
                bad[at] = (byte)random.Next(256);
        }
        return bad;
    }
}
