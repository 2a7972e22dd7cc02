namespace Zuzu;

/// <summary>An error code that a step has armed, and how far it has come.</summary>
public sealed class MsgData(int msg, double timer)
{
    public readonly int msg = msg;

    /// <summary>Seconds of game time until the next <see cref="Step"/>.</summary>
    public double timer = timer;

    public Step Next = Step.Dialog;

    /// <summary>What "keep waiting" does when the step has ended without an answer.</summary>
    public Action? Again;

    /// <summary>What the user sees when the time is up.</summary>
    public enum Step
    {
        Dialog,
        Contact,
        Nothing,
    }
}
