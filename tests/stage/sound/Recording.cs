using System.Buffers.Binary;
using System.Text;
using Stage;

namespace Tests.Stage.Sound;

/// <summary>Makes sounds to play, and listens to what a mixer makes of them.</summary>
internal static class Recording
{
    /// <summary>A mono clip from its values over time.</summary>
    public static Clip Clip(double seconds, Func<double, double> value, int rate = 8000) => global::Stage.Clip.FromSamples(
        "test", [.. Enumerable.Range(0, (int)(seconds * rate)).Select(i => (float)value((double)i / rate))], 1, rate);

    /// <summary>The bytes of a WAV file, with a chunk in front of the samples that no player needs.</summary>
    public static byte[] Wav(int code, int bits, int channels, int rate, double seconds, Func<double, double> value)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Encoding.ASCII);
        var frames = (int)(seconds * rate);
        writer.Write("RIFF\0\0\0\0WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)code);
        writer.Write((short)channels);
        writer.Write(rate);
        writer.Write(rate * channels * bits / 8);
        writer.Write((short)(channels * bits / 8));
        writer.Write((short)bits);
        writer.Write("LIST\u0003\0\0\0odd\0data"u8);
        writer.Write(frames * channels * bits / 8);
        for (var i = 0; i < frames * channels; i++)
            writer.Write(Sample(value((double)(i / channels) / rate), code, bits));
        return stream.ToArray();
    }

    /// <summary>What the left loudspeaker gets.</summary>
    public static float[] Listen(this Mixer mixer, double seconds)
    {
        var samples = new float[(int)(seconds * Mixer.Rate) * 2];
        for (var at = 0; at < samples.Length; at += 960)
            mixer.Fill(samples.AsSpan(at, Math.Min(960, samples.Length - at)));
        return [.. samples.Where((_, i) => i % 2 == 0)];
    }

    private static byte[] Sample(double value, int code, int bits)
    {
        var bytes = new byte[8];
        if (code == 1)
            BinaryPrimitives.WriteInt64LittleEndian(bytes, (long)(value * (1L << (bits - 1))) + (bits == 8 ? 128 : 0));
        else if (bits == 32)
            BinaryPrimitives.WriteSingleLittleEndian(bytes, (float)value);
        else
            BinaryPrimitives.WriteDoubleLittleEndian(bytes, value);
        return bytes[..(bits / 8)];
    }
}
