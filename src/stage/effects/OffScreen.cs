using SkiaSharp;

namespace Stage;

/// <summary>
/// A page or a world that lives like any other but is never on the screen and takes no presses: it is seen only in pictures.
/// Disabled, it leaves its object on the screen and can still photograph it.
/// </summary>
public sealed class OffScreen : Component
{
    private Painter? painter;
    private SKSurface? sheet;
    private LivePicture? monitor;
    private SKSizeI size;
    private long drawnAt;

    /// <summary>What a picture shows where nothing is drawn.</summary>
    [Stored]
    public SKColor Paper { get; set; } = SKColors.Transparent;

    /// <summary>How it looks now, at full sharpness. A page fills the picture; of a world its whole height is seen.</summary>
    public SKImage Photograph(int width, int height)
    {
        Engine.Settle();
        using var once = new Painter(Engine);
        using var surface = CpuFrames.CreateSurface(width, height);
        once.DrawSharply(this, surface, width, height);
        return surface.Snapshot();
    }

    /// <summary>From now on a picture on the screen shows it and follows all that changes.</summary>
    public void ShowIn(LivePicture picture, int width, int height)
    {
        OnRemoved();
        (painter, sheet, monitor, drawnAt) = (new(Engine), CpuFrames.CreateSurface(width, height), picture, -1);
        size = new(width, height);
    }

    protected internal override void OnLateFrame()
    {
        if (monitor is not { Active: true } || drawnAt == Engine.Changes)
            return;
        if (painter!.DrawIfChanged(this, sheet!, size.Width, size.Height))
            monitor.Present(sheet!.Snapshot());
        drawnAt = Engine.Changes;
    }

    protected internal override void OnRemoved()
    {
        painter?.Dispose();
        sheet?.Dispose();
    }
}
