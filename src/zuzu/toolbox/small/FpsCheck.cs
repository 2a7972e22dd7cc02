/*
 * Averages over an interval: OnFrame counts every frame, adds to the sum only for drawn ones, then
 * writes the label and starts again from zero.
 */
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Shows on its label how many frames a second are drawn, times the speed of game time.</summary>
public sealed class FpsCheck : Component
{
    private const double Smooth = 40, Bearable = 20;

    public float _updateInterval = 1;

    private Label label = null!;
    private double _accum;
    private int _frames;

    protected override void OnFirstFrame()
    {
        label = Get<Label>()!;
        // OnFrame uses the label unchecked, so without one the component switches itself off.
        Enabled = label != null;
    }

    protected override void OnFrame()
    {
        if (Engine.IsFrameDrawn)
            _accum += Clock.Scale * Clock.FramesASecond;
        if (++_frames < _updateInterval * Clock.FramesASecond)
            return;
        // With 60 frames a second, 30 of them drawn and a scale of 1, this is 30 * 60 / 60 = 30.
        var fps = _accum / _frames;
        label.Ink = fps >= Smooth ? SKColors.White : fps >= Bearable ? SKColors.Blue : SKColors.Red;
        label.Text = FormattableString.Invariant($"{fps:F2}FPS");
        (_accum, _frames) = (0, 0);
    }
}
