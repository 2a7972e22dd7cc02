namespace Stage;

/// <summary>Game time, which can be slowed and stopped, and real time, which cannot. Both move only with the frames.</summary>
public sealed class Clock
{
    /// <summary>Sixty frames a second, on every screen.</summary>
    public const int FramesASecond = 60;

    public const double FrameStep = 1.0 / FramesASecond;

    public const double FixedStep = 0.02;

    private readonly Func<DateTimeOffset> wallClock;

    internal Clock(Func<DateTimeOffset> wallClock) => this.wallClock = wallClock;

    /// <summary>How fast game time runs: 1 as usual, 0 not at all.</summary>
    public double Scale { get; set; } = 1;

    /// <summary>Seconds of game time since the start.</summary>
    public double Time { get; private set; }

    /// <summary>Game seconds of this frame.</summary>
    public double Step { get; private set; }

    /// <summary>Real seconds since the start.</summary>
    public double RealTime { get; private set; }

    /// <summary>Frames since the start.</summary>
    public long Frame { get; private set; }

    /// <summary>Date and time, the same for app, sound and school server.</summary>
    public DateTimeOffset Now => wallClock();

    internal double FixedTime { get; private set; }

    internal void NextFrame()
    {
        Frame++;
        Step = FrameStep * Scale;
        Time += Step;
        RealTime += FrameStep;
    }

    internal bool NextFixedStep()
    {
        if (FixedTime + FixedStep > Time + 1e-9)
            return false;
        FixedTime += FixedStep;
        return true;
    }
}
