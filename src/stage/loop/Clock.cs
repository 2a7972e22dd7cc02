namespace Stage;

/// <summary>Game time, which can be slowed and stopped, and real time, which cannot. Both move only with the frames.</summary>
public sealed class Clock
{
    /// <summary>Sixty frames a second, on every screen.</summary>
    public const int FramesASecond = 60;

    public const double FrameStep = 1.0 / FramesASecond;

    public const double FixedStep = 0.02;

    private readonly Func<DateTimeOffset> wallClock;
    private readonly List<(Component By, double Scale)> holds = [];

    internal Clock(Func<DateTimeOffset> wallClock) => this.wallClock = wallClock;

    /// <summary>How fast game time runs: 1 as usual, 0 not at all. Whoever holds it may make it slower than what was set.</summary>
    public double Scale
    {
        get
        {
            var slowest = field;
            foreach (var (by, scale) in holds)
                slowest = by.Removed ? slowest : Math.Min(slowest, scale);
            return slowest;
        }
        set;
    } = 1;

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

    /// <summary>Lets game time stand still, or run no faster than this, until <see cref="Release"/>, or until who asks for it is gone.</summary>
    public void Hold(Component by, double scale = 0)
    {
        Release(by);
        holds.Add((by, scale));
    }

    public void Release(Component by) => holds.RemoveAll(hold => hold.By == by);

    internal double FixedTime { get; private set; }

    internal void NextFrame()
    {
        Frame++;
        holds.RemoveAll(static hold => hold.By.Removed);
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
