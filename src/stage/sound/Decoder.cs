using System.Numerics;

namespace Stage;

/// <summary>Reads the samples of one sound from front to back.</summary>
internal abstract class Decoder(int channels)
{
    private readonly float[] buffer = new float[1024 * channels];

    /// <summary>Passes frames over by decoding them: slower than a jump, but exact in every format.</summary>
    public void Skip(int frames)
    {
        while (frames > 0 && Decode(buffer.AsSpan(0, Math.Min(buffer.Length, frames * channels))) is > 0 and var count)
            frames -= count / channels;
    }

    /// <summary>Fills all frames; where the sound is shorter than its head said, with silence.</summary>
    public void Read(Span<Vector2> frames)
    {
        while (frames.Length > 0)
        {
            var count = Decode(buffer.AsSpan(0, Math.Min(buffer.Length, frames.Length * channels))) / channels;
            if (count == 0)
                break;
            for (var i = 0; i < count; i++)
                frames[i] = new(buffer[i * channels], buffer[i * channels + (channels > 1 ? 1 : 0)]);
            frames = frames[count..];
        }
        frames.Clear();
    }

    /// <summary>Reads whole frames, channels side by side; 0 at the end.</summary>
    protected abstract int Decode(Span<float> samples);
}
