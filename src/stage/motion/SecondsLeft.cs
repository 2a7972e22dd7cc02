namespace Stage;

/// <summary>Whole seconds that are counted down, one by one. It ends quietly with its owner.</summary>
/// <param name="owner">The component that it belongs to.</param>
/// <param name="show">Gets each number, from the first down to 0.</param>
/// <param name="over">Follows the 0.</param>
public sealed class SecondsLeft(Component owner, Action<int> show, Action over)
{
    private Motion? tick;

    /// <summary>It goes on while game time stands still.</summary>
    public bool OnRealTime { get; init; }

    public int Value { get; private set; }

    /// <summary>Begins anew, also when it was held.</summary>
    public void Start(int seconds, double firstTickAfter = 1)
    {
        show(Value = seconds);
        TickAfter(firstTickAfter);
    }

    /// <summary>Counts on from where it stands; the next number comes after so many seconds.</summary>
    public void TickAfter(double seconds)
    {
        Stop();
        tick = owner.Later(seconds, Tick).OnRealTime(OnRealTime);
    }

    /// <summary>Stands still in the middle of a second, or goes on from there.</summary>
    public void Hold(bool isHeld)
    {
        if (isHeld)
            tick?.Pause();
        else
            tick?.Resume();
    }

    /// <summary>Ends it where it stands, without calling anybody.</summary>
    public void Stop() => tick?.Kill();

    private void Tick()
    {
        show(--Value);
        if (Value > 0)
            TickAfter(1);
        else
            over();
    }
}
