using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Stage;

/// <summary>
/// The computer's loudspeaker: plays what a mixer makes, on a thread of its own.
/// Without a sound device it says so once and stays silent.
/// </summary>
public sealed unsafe class AudioOutput : IDisposable
{
    private readonly Mixer mixer;
    private readonly float[] samples = new float[4096];
    private readonly GCHandle self;
    private readonly SDL_AudioStream* stream;
    private bool broken;

    public AudioOutput(Mixer mixer)
    {
        this.mixer = mixer;
        self = GCHandle.Alloc(this);
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &spec, &Feed, GCHandle.ToIntPtr(self));
        if (stream == null || !SDL_ResumeAudioStreamDevice(stream))
            Log.Error($"No sound: {SDL_GetError()}");
    }

    /// <summary>Holds the sound, or lets it go on.</summary>
    public void Pause(bool pause)
    {
        if (pause)
            SDL_PauseAudioStreamDevice(stream);
        else
            SDL_ResumeAudioStreamDevice(stream);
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
        {
            part.Clear();
            return;
        }
        try
        {
            mixer.Fill(part);
        }
        catch (Exception error)
        {
            broken = true;
            part.Clear();
            Log.Error($"The sound stopped: {error}");
        }
    }
}
