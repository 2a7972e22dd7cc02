/*
 * Drives an iterator of waits. GoOn makes at most one MoveNext, through Engine.Run, so an error
 * ends the routine; the yielded wait and the clock reading in since then decide when the next one
 * is due.
 */
namespace Stage;

/// <summary>A method that runs over many frames. It ends, without a word, when its owner is hidden or removed.</summary>
public sealed class Routine
{
    private readonly IEnumerator<Wait> steps;
    private Wait wait;
    private double since;
    private bool begun;
    private bool stepping;

    internal Routine(Component? owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        this.steps = steps;
    }

    public bool Running { get; private set; } = true;

    internal Component? Owner { get; }
    internal bool WaitsForFrameEnd => wait.What == Wait.Kind.FrameEnd;

    /// <summary>Ends the routine where it stands; one that ends itself comes as far as its next wait.</summary>
    public void Stop()
    {
        if (!Running)
            return;
        Running = false;
        // An iterator can't be disposed properly in the midst of its own MoveNext, so a routine
        // that stops itself is disposed by GoOn once the step has returned.
        if (!stepping)
            steps.Dispose();
    }

    internal void GoOn(Engine engine)
    {
        if (!Running)
            return;
        if (begun && engine.Overlays.HoldStoryOf(Owner))
        {
            // Moves the start along with the clock, so held time doesn't count: with 1.5 of 2
            // seconds left, 1.5 are still left after the hold.
            since += wait.What == Wait.Kind.RealSeconds ? Clock.FrameStep : engine.Clock.Step;
            return;
        }
        stepping = true;
        if (!engine.Run(Owner, this, static routine => routine.Step(Engine.Current.Clock)))
            Running = false;
        stepping = false;
        if (!Running)
            steps.Dispose();
    }

    private void Step(Clock clock)
    {
        if (begun && !MayGoOn(clock))
            return;
        begun = true;
        if (!steps.MoveNext())
            Running = false;
        wait = steps.Current;
        since = wait.What == Wait.Kind.RealSeconds ? clock.RealTime : clock.Time;
    }

    /// <summary>
    /// The tiny allowance is for summed frame steps, whose rounding could otherwise cost one more
    /// frame.
    /// </summary>
    private bool MayGoOn(Clock clock) => wait.What switch
    {
        Wait.Kind.Seconds => clock.Time - since >= wait.Amount - 1e-9,
        Wait.Kind.RealSeconds => clock.RealTime - since >= wait.Amount - 1e-9,
        Wait.Kind.Condition => ((Func<bool>)wait.Subject!)(),
        Wait.Kind.Routine => !((Routine)wait.Subject!).Running,
        _ => true,
    };
}
