using SkiaSharp;

namespace Stage;

/// <summary>A display without a window, for tests and for pictures. Input is put in by hand.</summary>
public sealed class HeadlessDisplay(int width, int height) : Display
{
    private readonly Queue<InputEvent> input = new();
    private readonly SKSurface surface = CpuFrames.CreateSurface(width, height);

    public override int Width => width;
    public override int Height => height;
    public override string Title { get; set; } = "";
    public override string Clipboard { get; set; } = "";

    /// <summary>Where text is being typed, or null when it is not.</summary>
    public SKRectI? Caret { get; private set; }

    /// <summary>The web pages that would have opened, oldest first.</summary>
    public List<Uri> OpenedAddresses { get; } = [];

    public override SKSurface BeginFrame() => surface;

    public override void EndFrame(List<SKRectI>? changed = null) { }

    public void Put(InputEvent next) => input.Enqueue(next);

    public override bool TryRead(out InputEvent next) => input.TryDequeue(out next);

    public override void StartTextInput(SKRectI caret) => Caret = caret;

    public override void StopTextInput() => Caret = null;

    protected override bool Open(Uri address)
    {
        OpenedAddresses.Add(address);
        return true;
    }

    public override void Dispose() => surface.Dispose();
}
