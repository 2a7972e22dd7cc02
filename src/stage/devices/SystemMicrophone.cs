using SDL;
using static SDL.SDL3;

namespace Stage;

/// <summary>The computer's default recording device.</summary>
public sealed unsafe class SystemMicrophone : IMicrophone
{
    private SDL_AudioStream* stream;

    /// <summary>From a device that was pulled out the system goes on reading, and opens it again: it hears silence.</summary>
    private static bool IsPlugged
    {
        get
        {
            using var devices = SDL_GetAudioRecordingDevices();
            return devices is { Count: > 0 };
        }
    }

    public bool Open(int rate)
    {
        Close();
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return Refuse();
        var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 1, freq = rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_RECORDING, &spec, null, 0);
        if (stream != null && IsPlugged && SDL_ResumeAudioStreamDevice(stream))
            return true;
        Refuse();
        Release();
        return false;
    }

    public int? Read(Span<float> samples)
    {
        if (stream == null || samples.IsEmpty)
            return 0;
        int bytes;
        fixed (float* first = samples)
            bytes = SDL_GetAudioStreamData(stream, (nint)first, samples.Length * sizeof(float));
        return bytes > 0 ? bytes / sizeof(float) : IsPlugged ? 0 : null;
    }

    public void Close()
    {
        if (stream != null)
            Release();
    }

    private static bool Refuse()
    {
        Log.Error($"No microphone: {SDL_GetError()}");
        return false;
    }

    private void Release()
    {
        SDL_DestroyAudioStream(stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        stream = null;
    }
}
