namespace Stage;

/// <summary>Moves an object in one state at a time; triggers and flags lead from state to state. The first state is where it begins.</summary>
public sealed class Animator : Component
{
    private readonly HashSet<string> flags = [];
    private AnimatorState? state;
    private TimelineRun? run;
    private double time;

    /// <summary>Raised with the state's name when it has come to its end; when it loops, each time.</summary>
    public readonly Signal<string> Ended = new();

    [Stored(Required = true)]
    public AnimatorState[]? States { get; set; }

    /// <summary>1 as written, 0 frozen.</summary>
    [Stored]
    public float Speed { get; set; } = 1;

    /// <summary>Goes on while game time stands still.</summary>
    [Stored]
    public bool OnRealTime { get; set; }

    /// <summary>The name of what it does now.</summary>
    public string State => state?.name ?? "";

    private double Length => run?.Length ?? Get<Puppet>()?.LengthOf(state!.clip) ?? 0;

    /// <summary>Starts the state that waits for a trigger.</summary>
    public void Trigger(string trigger) => Enter(Find(state => state.on == trigger, "trigger", trigger, state => state.on));

    /// <summary>Sets a flag, or takes it back.</summary>
    public void Set(string flag, bool value = true)
    {
        var bound = Find(state => state.during == flag, "flag", flag, state => state.during);
        if (value && flags.Add(flag))
            Enter(bound);
        else if (!value && flags.Remove(flag) && state == bound)
            Enter(Next());
    }

    /// <summary>Takes a flag back.</summary>
    public void Unset(string flag) => Set(flag, false);

    public bool Is(string flag) => flags.Contains(flag);

    /// <summary>Goes to a state by its name.</summary>
    public void Play(string name) => Enter(Find(state => state.name == name, "state", name, state => state.name));

    protected internal override void OnShown() => Enter(state ?? Next());

    protected internal override void OnHidden()
    {
        run?.End();
        run = null;
        state = null;
    }

    protected internal override void OnAnimate()
    {
        var step = (OnRealTime ? Clock.FrameStep : Clock.Step) * Speed;
        if (state == null || step <= 0)
            return;
        time += step;
        run?.Advance(step);
        if (time < Length || Length <= 0)
            return;
        var ended = state;
        time = 0;
        if (ended.loop)
            run?.End();
        else if (ended.then != "")
            Play(ended.then);
        else
            time = double.NegativeInfinity;
        Ended.Raise(ended.name);
    }

    /// <summary>What a flag asks for, else what follows, else the first state.</summary>
    private AnimatorState? Next() =>
        Array.Find(States!, each => each.during != "" && flags.Contains(each.during))
        ?? Array.Find(States!, each => state != null && state.then == each.name)
        ?? States!.FirstOrDefault();

    private void Enter(AnimatorState? next)
    {
        if (next == null)
            return;
        state = next;
        time = 0;
        run?.End();
        run = null;
        if (!Active)
            return;
        if (next.timeline != "")
            run = Open(next);
        if (next.clip != "")
            Get<Puppet>()?.Play(next.clip, next.loop);
    }

    private TimelineRun Open(AnimatorState state) => new(this, state.timeline, path => Object.Find(path)
        ?? throw new FormatException($"'{Object}' has nothing at '{path}'; perhaps {Names.OneOf(Object.Paths(), path)}"));

    /// <summary>Reads the timelines of all states, to find mistakes in them.</summary>
    internal void OpenAll()
    {
        foreach (var each in States!)
            if (each.timeline != "")
                Open(each);
    }

    /// <summary>A name that no state knows changes nothing and is reported once.</summary>
    private AnimatorState? Find(Predicate<AnimatorState> fits, string kind, string name, Func<AnimatorState, string> known)
    {
        var found = Array.Find(States!, fits);
        if (found == null)
            Library.Miss("animators", $"{Object}: {name}", $"is no {kind}; perhaps {Names.OneOf(States!.Select(known).Where(each => each != ""), name)}");
        return found;
    }
}
