/*
 * Keeps the routines that outlive their first step, which Start runs at once, and continues them
 * in two passes a frame.
 */
namespace Stage;

internal sealed class Routines
{
    private readonly List<Routine> running = [];

    public Routine Start(Engine engine, Component? owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        routine.GoOn(engine);
        if (routine.Running)
            running.Add(routine);
        return routine;
    }

    /// <summary>Goes on with all that wait for a frame, or for its end.</summary>
    public void GoOn(Engine engine, bool frameEnd)
    {
        // Routines started during the walk are appended behind count; they have just had their
        // first step and wait for a later pass.
        var count = running.Count;
        for (var i = 0; i < count; i++)
            if (running[i].WaitsForFrameEnd == frameEnd)
                running[i].GoOn(engine);
        running.RemoveAll(static routine => !routine.Running);
    }

    public void EndOf(Component owner)
    {
        foreach (var routine in running)
            if (routine.Owner == owner)
                routine.Stop();
    }
}
