using System.Diagnostics;

namespace Stage;

/// <summary>Sixty frames a second, whatever the screen does.</summary>
public sealed class Pace
{
    /// <summary>After a longer break, a computer's sleep for instance, time goes on where it was.</summary>
    private const double LongestDelay = 0.25;

    private const double Near = Clock.FrameStep / 20;

    private readonly Stopwatch watch = Stopwatch.StartNew();
    private double due;

    /// <summary>Waits until the next frame is due; false when it comes so late that it had better not be drawn.</summary>
    public bool Next()
    {
        var late = watch.Elapsed.TotalSeconds - due;
        if (late < -Near)
            Thread.Sleep((int)Math.Round(-late * 1000));
        if (late > LongestDelay)
            due += late;
        due += Clock.FrameStep;
        return late < Clock.FrameStep;
    }
}
