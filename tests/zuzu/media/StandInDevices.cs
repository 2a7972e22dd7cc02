using SkiaSharp;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>Hears what a test says into it while it is open.</summary>
public sealed class StandInMicrophone : IMicrophone
{
    private ReadOnlyMemory<float> said;

    public bool IsOpen { get; private set; }

    public bool IsPlugged { get; set; } = true;

    public void Say(params float[] samples) => said = (float[])[.. said.Span, .. samples];

    /// <summary>A tone of 440 Hz that does not begin or end in silence.</summary>
    public void Hum(int samples) =>
        Say([.. Enumerable.Range(0, samples).Select(at => (float)Math.Cos(at * Math.Tau * 440 / MicphoneTool.FREQUENCY) / 2)]);

    public bool Open(int rate) => IsOpen = IsPlugged;

    public int? Read(Span<float> samples)
    {
        var count = Math.Min(samples.Length, said.Length);
        said.Span[..count].CopyTo(samples);
        said = said[count..];
        return count > 0 || IsPlugged ? count : null;
    }

    public void Close() => (IsOpen, said) = (false, default);
}

/// <summary>Cameras that see one colour on the left and white on the right.</summary>
public sealed class StandInCameras(params CameraDevice[] devices) : ICameras
{
    public static readonly CameraDevice Back = new(1, "back", false), Front = new(2, "front", true);

    /// <summary>None: they are still waking up.</summary>
    public SKColor? Sees { get; set; } = SKColors.Red;

    /// <summary>Those that are switched on.</summary>
    public List<CameraDevice> On { get; } = [];

    public IReadOnlyList<CameraDevice> Find() => devices;

    public ICameraStream Open(CameraDevice device, int width, int height)
    {
        On.Add(device);
        return new Stream(this, device);
    }

    private sealed class Stream(StandInCameras cameras, CameraDevice device) : ICameraStream
    {
        public SKImage? Next()
        {
            if (cameras.Sees is not { } colour)
                return null;
            using var frame = new SKBitmap(320, 240);
            frame.Erase(SKColors.White);
            frame.Erase(colour, SKRectI.Create(160, 240));
            return SKImage.FromBitmap(frame);
        }

        public void Dispose() => cameras.On.Remove(device);
    }
}

/// <summary>A file dialog in which the test chooses.</summary>
public sealed class StandInDialog : IPictureDialog
{
    private Action<string>? answer;

    public bool IsOpen => answer != null;

    public void Ask(Action<string> chosen, Action unavailable) => answer = chosen;

    public void Choose(string path)
    {
        answer!(path);
        answer = null;
    }
}
