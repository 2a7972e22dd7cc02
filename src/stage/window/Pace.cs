using System.Diagnostics;

namespace Stage;

/// <summary>Sixty frames a second, whatever the screen does.</summary>
public sealed class Pace
{
    /// <summary>After a longer break, a computer's sleep for instance, time goes on where it was.</summary>
    private const double LongestDelay = 0.25;

    /// <summary>Who cannot keep up still shows a picture after so many seconds.</summary>
    private const double LongestGap = 0.2;

    private const double Near = Clock.FrameStep / 20;

    private readonly Stopwatch watch = Stopwatch.StartNew();
    private double due, shown;

    /// <summary>Waits until the next frame is due; false when it comes so late that it had better not be drawn.</summary>
    public bool Next()
    {
        var now = watch.Elapsed.TotalSeconds;
        var late = now - due;
        if (late < -Near)
            Thread.Sleep((int)Math.Round(-late * 1000));
        if (late > LongestDelay)
            due += late;
        due += Clock.FrameStep;
        if (late >= Clock.FrameStep && now < shown + LongestGap)
            return false;
        shown = now;
        return true;
    }
}
