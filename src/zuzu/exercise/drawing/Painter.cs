using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Draws in black wherever the finger goes. A stroke stays until the next one begins.</summary>
public sealed class Painter : Component
{
    public float width = 1;

    private Line lineRenderer = null!;
    private bool isDraw;

    protected override void OnFirstFrame() => lineRenderer = Object.Add<Line>(line => (line.Ink, line.Width) = (SKColors.Black, width));

    protected override void OnFrame()
    {
        var finger = Input.Primary;
        if (finger.Phase == PointerPhase.Began)
        {
            isDraw = true;
            lineRenderer.Count = 0;
        }
        isDraw &= finger.Held;
        if (isDraw)
            lineRenderer.AddAtScreen(finger.At);
    }
}
