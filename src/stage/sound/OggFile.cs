using System.Buffers.Binary;
using NVorbis;

namespace Stage;

/// <summary>Ogg Vorbis. Rate and length are read from the pages themselves, because opening a decoder takes milliseconds.</summary>
internal static class OggFile
{
    private const int PageHead = 27;

    public static bool Fits(ReadOnlySpan<byte> data) => data.StartsWith("OggS"u8);

    public static SoundFile Read(byte[] data)
    {
        var first = data.AsSpan(Math.Min(data.Length, PageHead + (data.Length < PageHead ? 0 : data[PageHead - 1])));
        if (first.Length < 16 || !first.StartsWith("\u0001vorbis"u8))
            throw new InvalidDataException("an Ogg file without Vorbis sound");
        int channels = first[11];
        return new(BinaryPrimitives.ReadInt32LittleEndian(first[12..]), channels, Frames(data), () => new Samples(data, channels));
    }

    /// <summary>Each page tells how many frames there are up to its end; -1 when none ends in it.</summary>
    private static int Frames(ReadOnlySpan<byte> data)
    {
        for (var page = data.LastIndexOf("OggS"u8); page >= 0; page = data[..page].LastIndexOf("OggS"u8))
            if (page + PageHead <= data.Length && BinaryPrimitives.ReadInt64LittleEndian(data[(page + 6)..]) is >= 0 and <= int.MaxValue and var frames)
                return (int)frames;
        return 0;
    }

    private sealed class Samples(byte[] data, int channels) : Decoder(channels)
    {
        private readonly VorbisReader reader = new(new MemoryStream(data));

        protected override int Decode(Span<float> samples) => reader.ReadSamples(samples);
    }
}
