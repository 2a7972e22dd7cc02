namespace Stage;

/// <summary>Motions and calls, one after another or side by side, on one clock.</summary>
public sealed class Sequence : Motion
{
    private readonly List<(double At, Motion? Motion, Action? Call)> parts = [];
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
        if (double.IsInfinity(motion.WholeLength))
            throw new ArgumentException("a motion without end cannot be part of a sequence");
        motion.Led = true;
        parts.Add((at, motion, null));
        lastStart = at;
        length = Math.Max(length, at + motion.WholeLength);
        return this;
    }

    public Sequence Pause(double seconds)
    {
        length += seconds;
        return this;
    }

    /// <summary>Adds a call at the place that the sequence has reached.</summary>
    public Sequence Call(Action action) => Call(length, action);

    public Sequence Call(double at, Action action)
    {
        parts.Add((at, null, action));
        length = Math.Max(length, at);
        return this;
    }

    protected internal override void Show(float share)
    {
        var now = share * length;
        if (now < shown)
            GoBack(now);
        var before = shown;
        shown = now;
        foreach (var (at, motion, call) in parts)
        {
            if (motion is { Running: true } && now >= at)
                motion.GoTo(now - at);
            if (call != null && now >= at && before < at)
                call();
        }
    }

    /// <summary>Even, so that each part keeps its own easing.</summary>
    protected override float ByDefault(float share) => share;

    private void GoBack(double now)
    {
        for (var i = parts.Count - 1; i >= 0; i--)
        {
            var (at, motion, _) = parts[i];
            if (motion == null || at > shown || at + motion.WholeLength < now)
                continue;
            motion.Rewind();
            if (at > now)
                motion.ShowEased(0);
        }
        shown = Returning ? now : -1;
    }
}
