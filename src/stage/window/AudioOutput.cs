using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Stage;

/// <summary>
/// The computer's loudspeaker: asks for 48,000 samples a second, left and right in turn, on a thread of its own.
/// Without a sound device it says so once and stays silent.
/// </summary>
public sealed unsafe class AudioOutput : IDisposable
{
    public const int Rate = 48_000;

    private readonly Action<Span<float>> fill;
    private readonly float[] samples = new float[4096];
    private readonly GCHandle self;
    private readonly SDL_AudioStream* stream;
    private bool broken;

    /// <param name="fill">Writes all the samples it is given, -1 to 1; what it leaves alone is silence.</param>
    public AudioOutput(Action<Span<float>> fill)
    {
        this.fill = fill;
        self = GCHandle.Alloc(this);
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &spec, &Feed, GCHandle.ToIntPtr(self));
        if (stream == null || !SDL_ResumeAudioStreamDevice(stream))
            Console.Error.WriteLine($"No sound: {SDL_GetError()}");
    }

    public void Dispose()
    {
        SDL_DestroyAudioStream(stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Feed(nint output, SDL_AudioStream* stream, int missing, int total)
    {
        if (GCHandle.FromIntPtr(output).Target is AudioOutput target)
            target.Feed(stream, missing / sizeof(float));
    }

    private void Feed(SDL_AudioStream* target, int missing)
    {
        while (missing > 0)
        {
            var part = samples.AsSpan(0, Math.Min(missing, samples.Length));
            part.Clear();
            Fill(part);
            fixed (float* first = part)
                SDL_PutAudioStreamData(target, (nint)first, part.Length * sizeof(float));
            missing -= part.Length;
        }
    }

    // an error must not leave through the system's own code
    private void Fill(Span<float> part)
    {
        if (broken)
            return;
        try
        {
            fill(part);
        }
        catch (Exception error)
        {
            broken = true;
            part.Clear();
            Console.Error.WriteLine($"The sound stopped: {error}");
        }
    }
}
