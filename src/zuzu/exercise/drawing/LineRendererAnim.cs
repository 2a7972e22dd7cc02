using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>A line grows from one thing to another, then turns green while a dot runs along it. It waits, hidden, until it is shown.</summary>
public sealed class LineRendererAnim : Component
{
    private static readonly SKColor green = new(0, 255, 0);

    public SceneObject firstObj = null!, secondObj = null!;

    /// <summary>Seconds for the line to grow, and for the dot to run.</summary>
    public float lineTime, trailTime;

    [Child("")] private Line _lineRenderer = null!;

    private SceneObject Dot => Object.Children[0];

    public void FunctionOne()
    {
        Object.Visible = true;
        _lineRenderer.PullEndTo(secondObj.WorldAt, lineTime).Ease(Easing.Linear).Then(RunAlong);
    }

    protected override void OnCreated()
    {
        PutDotBack();
        _lineRenderer.Points = [firstObj.WorldAt, firstObj.WorldAt];
        Object.Visible = false;
    }

    protected override void OnFirstFrame() => FunctionOne();

    private void RunAlong()
    {
        Dot.Visible = true;
        Dot.MoveWorldTo(secondObj.WorldAt, trailTime).Ease(Easing.Linear);
        _lineRenderer.InkTo(green, trailTime).From(SKColors.White).Ease(Easing.Linear).Then(PutDotBack);
    }

    private void PutDotBack()
    {
        Dot.Visible = false;
        Dot.WorldAt = firstObj.WorldAt;
    }
}
