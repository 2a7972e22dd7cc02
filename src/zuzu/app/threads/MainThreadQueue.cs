using Stage;

namespace Zuzu;

/// <summary>Actions that any thread leaves for the main thread, each with the game time at which it is due.</summary>
internal sealed class MainThreadQueue
{
    private readonly List<DelayedQueueItem> immediate = [];
    private readonly List<DelayedQueueItem> delayed = [];
    private readonly List<Action> due = [];

    private readonly record struct DelayedQueueItem(double time, Action action);

    public void Add(Action action, float seconds)
    {
        var queue = seconds == 0 ? immediate : delayed;
        lock (queue)
            queue.Add(new(Engine.Current.Clock.Time + seconds, action));
    }

    /// <summary>Runs what is due, the undelayed actions first. What they queue waits for the next time.</summary>
    public void Drain()
    {
        RunDue(immediate);
        RunDue(delayed);
    }

    private void RunDue(List<DelayedQueueItem> queue)
    {
        due.Clear();
        lock (queue)
            for (var i = 0; i < queue.Count; i++)
                if (queue[i].time <= Engine.Current.Clock.Time)
                {
                    due.Add(queue[i].action);
                    queue.RemoveAt(i--);
                }
        foreach (var action in due)
            action();
    }
}
