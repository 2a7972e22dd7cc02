using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Draws a straight line for whoever asks.</summary>
public sealed class DrawLineTool : Component
{
    [Child("")] private Line _lineRenderer = null!;

    private Motion? drawing;

    public void SetLineColor(SKColor startColor, SKColor? endColor = null) => (_lineRenderer.Ink, _lineRenderer.EndInk) = (startColor, endColor);

    /// <summary>Lets the line grow between two places of its space; one that is still growing is finished first.</summary>
    public void Draw(Vector2 startPos, Vector2 endPos, float drawTime, Action? DrawComplete = null)
    {
        drawing?.Complete();
        _lineRenderer.Points = [startPos, startPos];
        drawing = _lineRenderer.PullEndTo(endPos, drawTime).Ease(Easing.Linear).Then(() => DrawComplete?.Invoke());
    }

    public void Show() => Object.Visible = true;

    public void Hide() => Object.Visible = false;
}
