namespace Stage;

/// <summary>All tweens, sequences and delayed calls of the app.</summary>
public sealed class Motions
{
    private readonly List<Motion> running = [];

    /// <summary>Runs an action after some real time.</summary>
    public DelayedCall Call(double seconds, Action action) => new(seconds, action);

    /// <summary>Ends every motion without calling anybody.</summary>
    public void KillAll()
    {
        foreach (var motion in running)
            motion.Kill();
    }

    /// <summary>The running motions of one object or component.</summary>
    public IEnumerable<Motion> Of(object target) => running.Where(motion => motion.Running && motion.Target == target);

    internal void Add(Motion motion) => running.Add(motion);

    internal void EndOf(object what)
    {
        foreach (var motion in running)
            if (motion.BelongsTo(what))
                motion.Kill();
    }

    internal void Advance(Engine engine)
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
            if (running[i] is { Playing: true, Led: false })
                engine.Run(running[i].Owner, running[i], static motion => motion.Advance(Engine.Current.Clock));
        running.RemoveAll(static motion => !motion.Running || motion.Led);
    }
}
