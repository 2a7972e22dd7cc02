using SkiaSharp;
using Stage;

namespace Tests.Stage.Draw;

/// <summary>A window that keeps its picture from frame to frame, as real ones do.</summary>
public abstract class RedrawTest : StageTest
{
    private readonly HeadlessDisplay display = new(1920, 1080);
    private Projector? projector;

    public override void Dispose()
    {
        display.Dispose();
        base.Dispose();
    }

    protected void Draw()
    {
        Engine.Frame();
        (projector ??= new(Engine, display)).Draw();
    }

    /// <summary>But for a few pixels on smoothed edges.</summary>
    protected void AssertLooksAsIfDrawnAnew(int butFor = 40)
    {
        using SKImage shown = display.BeginFrame().Snapshot(), anew = Engine.Screen.Photograph();
        using SKBitmap these = SKBitmap.FromImage(shown), those = SKBitmap.FromImage(anew);
        var wrong = these.Pixels.Zip(those.Pixels, static (a, b) => Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue));
        Assert.InRange(wrong.Count(static difference => difference > 24), 0, butFor);
    }
}
