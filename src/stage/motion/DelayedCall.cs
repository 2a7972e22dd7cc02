namespace Stage;

/// <summary>An action that runs once after some real time.</summary>
public sealed class DelayedCall : Motion
{
    internal DelayedCall(double seconds, Action action)
    {
        Length = seconds;
        OnRealTime().Then(action);
    }

    protected internal override double Length { get; }

    protected internal override void Show(float share)
    {
    }
}
