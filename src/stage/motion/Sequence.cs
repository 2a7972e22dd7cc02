namespace Stage;

/// <summary>Motions and calls, one after another or side by side, on one clock.</summary>
public sealed class Sequence : Motion
{
    private readonly List<(double At, Motion Motion)> parts = [];
    private readonly List<(double At, Action Call)> calls = [];
    private double length;
    private double shown = -1;
    private double lastStart;

    public Sequence(object? target = null) => Target = target;

    protected internal override double Length => length;

    /// <summary>Adds a motion behind all others.</summary>
    public Sequence Append(Motion motion) => Insert(length, motion);

    /// <summary>Adds a motion beside the one added last.</summary>
    public Sequence Join(Motion motion) => Insert(lastStart, motion);

    public Sequence Insert(double at, Motion motion)
    {
        motion.Led = true;
        parts.Add((at, motion));
        lastStart = at;
        length = Math.Max(length, at + motion.Length);
        return this;
    }

    public Sequence Pause(double seconds)
    {
        length += seconds;
        return this;
    }

    /// <summary>Adds a call at the place that the sequence has reached.</summary>
    public Sequence Call(Action action)
    {
        calls.Add((length, action));
        return this;
    }

    protected internal override void Show(float share)
    {
        var now = share * length;
        var before = now < shown ? -1 : shown;
        shown = now;
        foreach (var (at, motion) in parts)
            if (now >= at && before < at + motion.Length)
                motion.Show((float)Math.Min(1, motion.Length <= 0 ? 1 : (now - at) / motion.Length));
        foreach (var (at, call) in calls)
            if (at <= now && at > before)
                call();
    }
}
