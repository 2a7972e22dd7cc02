using System.Numerics;
using System.Runtime.InteropServices;

namespace Stage;

/// <summary>A sound. How long it is, is known from the start; what it sounds like is decoded when it is needed.</summary>
public sealed class Clip
{
    /// <summary>Up to this length a clip is kept decoded once it was played; longer ones are decoded as they play.</summary>
    private const double KeptSeconds = 2;

    /// <summary>The folder of what is spoken.</summary>
    private const string Lines = "voice/";

    private readonly SoundFile file;
    private volatile Vector2[]? samples;

    private Clip(string name, SoundFile file)
    {
        Name = name;
        IsSpeech = name.StartsWith(Lines, StringComparison.Ordinal);
        this.file = file;
    }

    public string Name { get; }

    /// <summary>Somebody speaks, and wants to be understood.</summary>
    public bool IsSpeech { get; private init; }

    /// <summary>Seconds, exactly.</summary>
    public double Length => (double)file.Frames / file.Rate;

    /// <summary>Samples a second.</summary>
    public int Rate => file.Rate;

    /// <summary>Samples of each channel.</summary>
    public int Frames => file.Frames;

    /// <summary>One or two; further ones are not heard.</summary>
    public int Channels => Math.Min(file.Channels, 2);

    internal bool IsKept => Length <= KeptSeconds;

    /// <summary>Turned out to be broken while it was decoded: it lasts as long as it said, in silence.</summary>
    internal bool Broken { get; set; }

    /// <summary>All samples of a short clip, once they are decoded.</summary>
    internal Vector2[]? Samples => samples;

    /// <summary>A WAV, Ogg Vorbis or MP3 file; anything else raises an <see cref="InvalidDataException"/>.</summary>
    public static Clip Read(string name, byte[] data) => new(name, SoundFile.Read(data));

    /// <summary>The same for bytes from outside, where people speak; null when they are no sound.</summary>
    public static Clip? Decode(string name, byte[] data)
    {
        try
        {
            return new(name, SoundFile.Read(data)) { IsSpeech = true };
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>A clip of samples between -1 and 1, channels side by side.</summary>
    public static Clip FromSamples(string name, ReadOnlySpan<float> samples, int channels, int rate) =>
        new(name, WavFile.FromSamples(samples, channels, rate));

    /// <summary>The sound as a WAV file of 16 bits, with one channel or two.</summary>
    public byte[] ToWav() => WavFile.Write(ReadSamples(), Channels, Rate);

    /// <summary>What stands before the samples in that file.</summary>
    public byte[] WavHeader() => WavFile.Header(Frames * Channels, Channels, Rate);

    /// <summary>All samples, channels side by side.</summary>
    public float[] ReadSamples()
    {
        var frames = new Vector2[Frames];
        Open().Read(frames);
        return Channels == 1
            ? Array.ConvertAll(frames, static frame => frame.X) : MemoryMarshal.Cast<Vector2, float>(frames).ToArray();
    }

    internal Decoder Open() => file.Open();

    internal void Decode()
    {
        if (samples != null)
            return;
        var all = new Vector2[Frames];
        Open().Read(all);
        samples = all;
    }

    public override string ToString() => Name;
}
