using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Stage;

/// <summary>WAV with whole numbers of 8 to 32 bits or floats.</summary>
internal static class WavFile
{
    private const int WholeNumbers = 1;
    private const int Floats = 3;
    private const int Extended = 0xFFFE;

    public static bool Fits(ReadOnlySpan<byte> data) =>
        data.Length >= 12 && data.StartsWith("RIFF"u8) && data[8..].StartsWith("WAVE"u8);

    public static SoundFile Read(byte[] data)
    {
        var form = default(Form);
        for (var at = 12; at + 8 <= data.Length;)
        {
            var name = data.AsSpan(at, 4);
            at += 8;
            // a writer that did not know the end leaves a size that is too large
            var size = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(data.AsSpan(at - 4)), data.Length - at);
            if (name.SequenceEqual("fmt "u8))
                form = Form.Read(data.AsSpan(at, size));
            else if (name.SequenceEqual("data"u8))
                return Describe(form, data.AsMemory(at, size));
            at += size + (size & 1);
        }
        throw new InvalidDataException("a WAV file without samples");
    }

    /// <summary>Samples that are there already, channels side by side.</summary>
    public static SoundFile FromSamples(ReadOnlySpan<float> samples, int channels, int rate) =>
        Describe(new Form(rate, channels, sizeof(float), Float: true), MemoryMarshal.AsBytes(samples).ToArray());

    /// <summary>A file of 16 bits a sample.</summary>
    public static byte[] Write(float[] samples, int channels, int rate)
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write(Header(samples.Length, channels, rate));
        foreach (var sample in samples)
            writer.Write((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
        return file.ToArray();
    }

    public static byte[] Header(int samples, int channels, int rate)
    {
        const int FormLength = 16, HeadLength = 36;
        var frameLength = channels * sizeof(short);
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        writer.Write(HeadLength + samples * sizeof(short));
        writer.Write("WAVEfmt "u8);
        writer.Write(FormLength);
        writer.Write((short)WholeNumbers);
        writer.Write((short)channels);
        writer.Write(rate);
        writer.Write(rate * frameLength);
        writer.Write((short)frameLength);
        writer.Write((short)(8 * sizeof(short)));
        writer.Write("data"u8);
        writer.Write(samples * sizeof(short));
        return file.ToArray();
    }

    private static SoundFile Describe(Form form, ReadOnlyMemory<byte> samples)
    {
        if (form.Channels == 0 || form.Bytes == 0)
            throw new InvalidDataException("a WAV file that does not say how its samples are written");
        return new(form.Rate, form.Channels, samples.Length / (form.Bytes * form.Channels), () => new Samples(form, samples));
    }

    /// <summary>How one sample is written.</summary>
    private readonly record struct Form(int Rate, int Channels, int Bytes, bool Float)
    {
        public static Form Read(ReadOnlySpan<byte> head)
        {
            if (head.Length < 16)
                throw new InvalidDataException("a WAV file with a broken head");
            int code = BinaryPrimitives.ReadUInt16LittleEndian(head);
            if (code == Extended && head.Length >= 26)
                code = BinaryPrimitives.ReadUInt16LittleEndian(head[24..]);
            var channels = BinaryPrimitives.ReadUInt16LittleEndian(head[2..]);
            var bytes = BinaryPrimitives.ReadUInt16LittleEndian(head[12..]) / Math.Max(channels, (ushort)1);
            if ((code, bytes) is not ((WholeNumbers, >= 1 and <= 4) or (Floats, 4 or 8)))
                throw new InvalidDataException($"a WAV file of kind {code} with {bytes} bytes a sample");
            return new(BinaryPrimitives.ReadInt32LittleEndian(head[4..]), channels, bytes, code == Floats);
        }

        public float Value(ReadOnlySpan<byte> sample) => (Bytes, Float) switch
        {
            (1, _) => (sample[0] - 128) / 128f,
            (2, _) => BinaryPrimitives.ReadInt16LittleEndian(sample) / 32768f,
            (3, _) => (sample[0] << 8 | sample[1] << 16 | sample[2] << 24) / 2147483648f,
            (4, false) => BinaryPrimitives.ReadInt32LittleEndian(sample) / 2147483648f,
            (4, true) => BinaryPrimitives.ReadSingleLittleEndian(sample),
            _ => (float)BinaryPrimitives.ReadDoubleLittleEndian(sample),
        };
    }

    private sealed class Samples(Form form, ReadOnlyMemory<byte> data) : Decoder(form.Channels)
    {
        private int at;

        protected override int Decode(Span<float> samples)
        {
            var left = data.Span[at..];
            var count = Math.Min(samples.Length, left.Length / (form.Bytes * form.Channels) * form.Channels);
            for (var i = 0; i < count; i++)
                samples[i] = form.Value(left[(i * form.Bytes)..]);
            at += count * form.Bytes;
            return count;
        }
    }
}
