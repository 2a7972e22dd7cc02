using SkiaSharp;

namespace Stage;

/// <summary>Changes the finished frame while it is active; of several, each gets what the one shown before it made.</summary>
public abstract class ScreenEffect : Component
{
    /// <summary>Draws the finished frame, changed, from (0, 0). Called only when something is drawn.</summary>
    protected internal abstract void OnRenderImage(SKImage source, SKCanvas destination);

    protected static void Copy(SKImage source, SKCanvas destination) =>
        destination.DrawImage(source, 0, 0, SKSamplingOptions.Default);

    protected internal override void OnShown()
    {
        Engine.Painter.Effects.Add(this);
        Engine.Redraw();
    }

    protected internal override void OnHidden()
    {
        Engine.Painter.Effects.Remove(this);
        Engine.Redraw();
    }
}
