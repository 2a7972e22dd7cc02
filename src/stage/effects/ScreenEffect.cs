using SkiaSharp;

namespace Stage;

/// <summary>Changes the finished frame while it is active; of several, each gets what the one shown before it made.</summary>
public abstract class ScreenEffect : Component
{
    /// <summary>The one visual that it changes in place of the frame; none as a rule. Set before it is shown.</summary>
    [Stored]
    public Visual? Only { get; set; }

    /// <summary>Draws the finished frame, changed, from (0, 0). Called only when something is drawn.</summary>
    protected internal abstract void OnRenderImage(SKImage source, SKCanvas destination);

    protected static void Copy(SKImage source, SKCanvas destination) =>
        destination.DrawImage(source, 0, 0, SKSamplingOptions.Default);

    /// <summary>Has what it changes drawn again.</summary>
    protected void Redraw()
    {
        Only?.Repaint();
        Engine.Redraw();
    }

    protected internal override void OnShown()
    {
        if (Only != null)
            Only.Through = this;
        else
            Engine.Painter.Effects.Add(this);
        Redraw();
    }

    protected internal override void OnHidden()
    {
        Only?.Through = null;
        Engine.Painter.Effects.Remove(this);
        Redraw();
    }
}
