using SkiaSharp;

namespace Stage;

/// <summary>What one camera sees. The camera is on from <see cref="Play"/> to <see cref="Stop"/>.</summary>
public sealed class CameraFeed(ICameras cameras, CameraDevice device, int width, int height)
{
    private bool isPaused;

    /// <summary>None while the camera is off, or when it could not be had.</summary>
    public ICameraStream? Stream { get; private set; }

    /// <summary>The picture that is being shown; it lasts until the next one comes.</summary>
    public SKImage? Latest { get; private set; }

    public void Play()
    {
        Stream ??= cameras.Open(device, width, height);
        isPaused = false;
    }

    public void Pause() => isPaused = true;

    public void Stop()
    {
        Stream?.Dispose();
        (Stream, Latest) = (null, null);
    }

    /// <summary>Hands a new picture over, if there is one.</summary>
    public void ShowIn(LivePicture screen)
    {
        if (!isPaused && Stream?.Next() is { } next)
            screen.Present(Latest = next);
    }
}
