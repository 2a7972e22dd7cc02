using SkiaSharp;

namespace Stage;

/// <summary>What the stage is drawn on, and where its input comes from. Everything is in device pixels, from the upper left.</summary>
public abstract class Display : IDisposable
{
    public abstract int Width { get; }

    public abstract int Height { get; }

    /// <summary>No graphics card draws for it.</summary>
    internal virtual bool IsDrawnByProcessor => false;

    public abstract string Title { get; set; }

    public abstract string Clipboard { get; set; }

    /// <summary>The picture to draw the next frame on. It still shows the last one; after a change of size it is another picture.</summary>
    public abstract SKSurface BeginFrame();

    /// <summary>Shows the frame; waits for the screen where the screen sets the pace.</summary>
    /// <param name="changed">The parts that differ from the last frame, if they are known.</param>
    public abstract void EndFrame(List<SKRectI>? changed = null);

    /// <summary>Takes the oldest event that has not been read; false when there is none.</summary>
    public abstract bool TryRead(out InputEvent input);

    /// <summary>Typed text arrives as events from now on. Call it again when the caret moves: word lists open beside it.</summary>
    public abstract void StartTextInput(SKRectI caret);

    public abstract void StopTextInput();

    /// <summary>Opens a web page outside the app. Only http and https go out; false when nothing opened.</summary>
    public bool OpenAddress(string address) => IsWebAddress(address) && Open(new Uri(address));

    internal static bool IsWebAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    /// <summary>Lets go of what was kept for a scene that is over.</summary>
    internal virtual void GiveBackMemory()
    {
    }

    /// <summary>Lets go of the room of pictures that were forgotten.</summary>
    internal virtual void GiveBackPictures()
    {
    }

    protected abstract bool Open(Uri address);

    public abstract void Dispose();
}
