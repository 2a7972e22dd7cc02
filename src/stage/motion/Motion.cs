namespace Stage;

/// <summary>Something that runs by itself for a while: a tween, a sequence of them, a delayed call.</summary>
/// <remarks>It ends quietly when its owner or its target is removed.</remarks>
public abstract class Motion
{
    private const double Tiny = 1e-9;

    private double elapsed;
    private double delay;
    private int legs = 1;
    private int leg = -1;
    private bool thereAndBack;
    private bool realTime;
    private Easing easing;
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

    /// <summary>Seconds until the end, with the wait before it and all legs.</summary>
    internal double WholeLength => delay + (legs < 0 ? double.PositiveInfinity : legs * Length);

    /// <summary>Whether it is on a way back.</summary>
    protected bool Returning => thereAndBack && leg % 2 == 1;

    /// <summary>How it spends its time.</summary>
    public Motion Ease(Easing curve)
    {
        easing = curve;
        return this;
    }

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
        Running = false;
        ShowEased(legs > 0 && thereAndBack && legs % 2 == 0 ? 0 : 1);
        if (callBack)
            done?.Invoke();
    }

    public void Pause() => Paused = true;

    public void Resume() => Paused = false;

    /// <summary>Shows the state after a share (0 to 1) of one leg.</summary>
    protected internal abstract void Show(float share);

    /// <summary>Called at the beginning of each leg.</summary>
    protected virtual void OnLeg()
    {
    }

    internal void Advance(Clock clock) => GoTo(elapsed + (realTime ? Clock.FrameStep : clock.Step));

    /// <summary>Goes on to a time counted from the start, and ends when that is past the last leg.</summary>
    internal void GoTo(double seconds)
    {
        elapsed = seconds;
        var time = elapsed - delay;
        if (time < -Tiny)
            return;
        var length = Length;
        var now = length <= 0 ? Math.Max(0, legs) : (int)((time + Tiny) / length);
        while (leg < now && (legs < 0 || leg + 1 < legs) && Running)
        {
            leg++;
            OnLeg();
        }
        if (legs >= 0 && now >= legs || length <= 0)
            Complete();
        else if (Running)
            ShowEased((float)Math.Clamp(Returning ? leg + 1 - time / length : time / length - leg, 0, 1));
    }

    /// <summary>Makes it ready to run from the start; what it shows stays until then.</summary>
    internal void Rewind()
    {
        elapsed = 0;
        leg = -1;
        Running = true;
    }

    internal void ShowEased(float share) => Show(easing == Easing.Default ? ByDefault(share) : easing.At(share));

    /// <summary>The share that is shown when no easing was chosen.</summary>
    protected virtual float ByDefault(float share) => Easing.Default.At(share);
}
