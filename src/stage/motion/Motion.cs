namespace Stage;

/// <summary>Something that runs by itself for a while: a tween, a sequence of them, a delayed call.</summary>
/// <remarks>It ends quietly when its owner or its target is removed.</remarks>
public abstract class Motion
{
    private double elapsed;
    private double delay;
    private int legs = 1;
    private bool thereAndBack;
    private bool realTime;
    private Action? done;

    protected Motion()
    {
        Owner = Engine.Current.Running;
        Engine.Current.Motions.Add(this);
    }

    /// <summary>The component that this belongs to: the one whose code made it, unless told otherwise.</summary>
    public Component? Owner { get; private set; }

    /// <summary>The object or component that is moved.</summary>
    public object? Target { get; protected init; }

    /// <summary>Not ended yet; also true while paused.</summary>
    public bool Running { get; private set; } = true;

    public bool Paused { get; private set; }

    /// <summary>Running and not paused.</summary>
    public bool Playing => Running && !Paused;

    /// <summary>Moved by a sequence instead of the clock.</summary>
    internal bool Led { get; set; }

    /// <summary>Seconds of one leg.</summary>
    protected internal abstract double Length { get; }

    /// <summary>Waits before it begins.</summary>
    public Motion After(double seconds)
    {
        delay = seconds;
        return this;
    }

    /// <summary>Runs several legs: there and back, or each from the start again. Below 0: without end.</summary>
    public Motion Legs(int count, bool back = true)
    {
        legs = count;
        thereAndBack = back;
        return this;
    }

    /// <summary>Follows real time, also while game time stands still.</summary>
    public Motion OnRealTime(bool real = true)
    {
        realTime = real;
        return this;
    }

    /// <summary>Called when it has come to its end by itself or by <see cref="Complete"/>.</summary>
    public Motion Then(Action action)
    {
        done += action;
        return this;
    }

    public Motion OwnedBy(Component? owner)
    {
        Owner = owner;
        return this;
    }

    /// <summary>Ends it where it stands, without calling anybody.</summary>
    public void Kill() => Running = false;

    /// <summary>Jumps to the end.</summary>
    public void Complete(bool callBack = true)
    {
        if (!Running)
            return;
        Show(legs > 0 && thereAndBack && legs % 2 == 0 ? 0 : 1);
        Running = false;
        if (callBack)
            done?.Invoke();
    }

    public void Pause() => Paused = true;

    public void Resume() => Paused = false;

    /// <summary>Plays from the start again, also after the end.</summary>
    public void Restart()
    {
        elapsed = 0;
        Paused = false;
        if (Running)
            return;
        Running = true;
        Engine.Current.Motions.Add(this);
    }

    /// <summary>Shows the state after a share (0 to 1) of one leg.</summary>
    protected internal abstract void Show(float share);

    internal bool BelongsTo(object what) => Owner == what || Target == what;

    internal void Advance(Clock clock)
    {
        elapsed += realTime ? Clock.FrameStep : clock.Step;
        var time = elapsed - delay;
        if (time < -1e-9)
            return;
        var length = Length;
        var leg = length <= 0 ? legs : (int)((time + 1e-9) / length);
        if (legs >= 0 && leg >= legs)
        {
            Complete();
            return;
        }
        var share = (float)Math.Clamp((time - leg * length) / length, 0, 1);
        Show(thereAndBack && leg % 2 == 1 ? 1 - share : share);
    }
}
