using Stage;

namespace Zuzu;

/// <summary>Runs actions later: after a delay, one by one from a queue, or when a condition holds.</summary>
public sealed class DelayExecute : SingleFramework<DelayExecute>
{
    private readonly Dictionary<int, Routine> waiting = [];

    public Queue<DelayItem> DelayQueues { get; } = [];

    /// <summary>Has an item wait by itself; one that is waiting already is refused.</summary>
    public void DelayTodoOnce(DelayItem delayItem)
    {
        if (waiting.GetValueOrDefault(delayItem.RoutineKey) is { Running: true })
            throw new ArgumentException("this item is waiting already", nameof(delayItem));
        waiting[delayItem.RoutineKey] = Engine.Start(DelayToDo(delayItem), this);
    }

    public void EnQueue(DelayItem item) => DelayQueues.Enqueue(item);

    /// <summary>Starts one more runner; each takes the next item when it is free.</summary>
    public void StartDelayQueues() => Engine.Start(DelayToDoQueues(), this);

    /// <summary>A runner has found the queue empty. No runner is cut short by this.</summary>
    public void StopDelayQueues() => DelayQueues.TrimExcess();

    public void DelayUntil(Func<ReferenceParameter, bool> func, ReferenceParameter parameter, Action? actionWaitOver) =>
        Engine.Start(Delay_Until(func, parameter, actionWaitOver), this);

    public IEnumerator<Wait> Delay_Until(Func<ReferenceParameter, bool> func, ReferenceParameter parameter, Action? then)
    {
        yield return Wait.Until(() => func(parameter));
        then?.Invoke();
    }

    public IEnumerator<Wait> DelayToDo(DelayItem item)
    {
        yield return Wait.Seconds(item.DelayTime);
        item.DelayAction();
        waiting.Remove(item.RoutineKey);
    }

    public IEnumerator<Wait> DelayToDoQueues()
    {
        while (DelayQueues.TryDequeue(out var item))
        {
            yield return Wait.Seconds(item.DelayTime);
            item.DelayAction();
        }
        StopDelayQueues();
    }
}
