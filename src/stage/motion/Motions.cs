namespace Stage;

/// <summary>All tweens, sequences and delayed calls of the app.</summary>
public sealed class Motions
{
    private readonly List<Motion> running = [];

    /// <summary>Runs an action after some real time.</summary>
    public DelayedCall Call(double seconds, Action action) => new(seconds, action);

    /// <summary>Runs an action again and again in game time: first after a while, then once every period.</summary>
    public Motion Repeat(double first, double period, Action action) => new RepeatedCall(period, action).After(first);

    /// <summary>Counts from one number to another and hands over every value on the way.</summary>
    public Tween<float> Count(float from, float to, double seconds, Action<float> step) =>
        new Tween<float>(null, () => from, step, to, seconds, float.Lerp);

    /// <summary>Ends what belongs to a tree or moves something in it, without calling anybody.</summary>
    public void KillIn(SceneObject tree)
    {
        foreach (var motion in running)
            if (tree.Holds(motion.Owner?.Object) || tree.Holds(ObjectOf(motion.Target)))
                motion.Kill();
    }

    /// <summary>Ends whatever moves a component or an object where it stands.</summary>
    public void KillAll(object target) => Of(target).ForEach(static motion => motion.Kill());

    /// <summary>Lets whatever moves a component or an object jump to its end.</summary>
    public void CompleteAll(object target) => Of(target).ForEach(static motion => motion.Complete());

    /// <summary>The running motions of one component, or of an object and its components.</summary>
    public List<Motion> Of(object target) => running.FindAll(motion => motion.Running && (motion.Target == target || ObjectOf(motion.Target) == target));

    internal void Add(Motion motion) => running.Add(motion);

    internal void EndOf(object what)
    {
        foreach (var motion in running)
            if (motion.Owner == what || motion.Target == what)
                motion.Kill();
    }

    internal void Advance(Engine engine)
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
            if (running[i] is { Playing: true, Led: false } && !engine.Overlays.HoldStoryOf(running[i].Owner))
                engine.Run(running[i].Owner, running[i], static motion => motion.Advance(Engine.Current.Clock));
        running.RemoveAll(static motion => !motion.Running || motion.Led);
    }

    private static SceneObject? ObjectOf(object? target) => target as SceneObject ?? (target as Component)?.Object;
}
