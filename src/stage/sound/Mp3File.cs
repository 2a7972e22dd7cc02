using NLayer;

namespace Stage;

/// <summary>MP3, with or without a tag in front.</summary>
internal static class Mp3File
{
    public static bool Fits(ReadOnlySpan<byte> data) =>
        data.StartsWith("ID3"u8) || (data.Length > 2 && data[0] == 0xFF && (data[1] & 0xE6) == 0xE2);

    public static SoundFile Read(byte[] data)
    {
        try
        {
            using var file = new MpegFile(new MemoryStream(data));
            var channels = file.Channels;
            return new(file.SampleRate, channels, (int)(file.Length / sizeof(float) / channels), () => new Samples(data, channels));
        }
        catch (EndOfStreamException error)
        {
            throw new InvalidDataException("an MP3 file that breaks off", error);
        }
    }

    private sealed class Samples(byte[] data, int channels) : Decoder(channels)
    {
        private readonly MpegFile file = new(new MemoryStream(data));

        protected override int Decode(Span<float> samples) => file.ReadSamples(samples);
    }
}
