namespace Stage;

/// <summary>Calls an operation of a component: does="@Door:Open(2)".</summary>
public sealed class CallClip : TimelineClip
{
    public readonly Signal Does = new();

    protected internal override void OnEnter() => Does.Raise();
}
