namespace Tools.Sound;

/// <summary>Writes WAV files of an even loudness.</summary>
public static class Wave
{
    /// <summary>One channel or two. The loudness is the mean level in decibels, but no peak is cut off.</summary>
    public static byte[] Write(double loudness, params Sound[] channels)
    {
        var length = channels[0].Length;
        double sum = 0;
        float peak = 1e-6f;
        foreach (var channel in channels)
        {
            var mean = channel.Data.Average();
            for (var i = 0; i < length; i++)
            {
                var value = channel.Data[i] -= mean;
                sum += value * value;
                peak = MathF.Max(peak, MathF.Abs(value));
            }
        }
        var wanted = Math.Pow(10, loudness / 20) / Math.Sqrt(sum / length / channels.Length + 1e-12);
        // Loud peaks are bent over softly instead of making the whole sound quiet.
        var gain = Math.Min(wanted, 1.9 / peak);

        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        var bytes = length * channels.Length * 2;
        writer.Write("RIFF"u8);
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channels.Length);
        writer.Write(Sound.Rate);
        writer.Write(Sound.Rate * channels.Length * 2);
        writer.Write((short)(channels.Length * 2));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        for (var i = 0; i < length; i++)
        {
            foreach (var channel in channels)
                writer.Write((short)(Bend(channel.Data[i] * gain) * 32000));
        }
        return file.ToArray();
    }

    private static double Bend(double value)
    {
        const double knee = 0.6;
        var size = Math.Abs(value);
        return size <= knee ? value : Math.Sign(value) * (knee + (1 - knee) * Math.Tanh((size - knee) / (1 - knee)) * 0.97);
    }
}
