namespace Stage;

/// <summary>An action that runs at the beginning of every period.</summary>
internal sealed class RepeatedCall : Motion
{
    private readonly Action action;

    public RepeatedCall(double period, Action action)
    {
        this.action = action;
        Length = Math.Max(period, Clock.FrameStep);
        Legs(-1, back: false);
    }

    protected internal override double Length { get; }

    protected internal override void Show(float share)
    {
    }

    protected override void OnLeg() => action();
}
