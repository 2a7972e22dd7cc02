using Stage;

namespace Zuzu;

/// <summary>Runs work on the thread pool, a few pieces at a time. A piece that fails is reported like any other error.</summary>
internal sealed class Workers
{
    private int busy;

    public int Limit { get; set; } = 8;

    public int Busy => Volatile.Read(ref busy);

    /// <summary>Keeps its caller waiting until there is room.</summary>
    public void Run(Action action)
    {
        SpinWait.SpinUntil(() => Busy < Limit);
        Interlocked.Increment(ref busy);
        // the work belongs to the app, so that its failure is heard of even when its caller is gone
        Engine.Current.Run(null, action, work =>
            Engine.Current.Background(() => Task.FromResult(RunAction(work)), static _ => { }));
    }

    private bool RunAction(Action action)
    {
        try
        {
            action();
            return true;
        }
        finally
        {
            Interlocked.Decrement(ref busy);
        }
    }
}
