namespace Zuzu;

/// <summary>An action, and the seconds of game time that pass before it.</summary>
public sealed class DelayItem(Action action, float time)
{
    public Action DelayAction = action;
    public float DelayTime = time;

    /// <summary>The key that the next item gets.</summary>
    public static int IncrementKey { get; private set; }

    public int RoutineKey { get; } = IncrementKey++;
}
