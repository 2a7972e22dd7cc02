namespace Stage;

/// <summary>
/// Something that happens for a while on a timeline. Files name it by its class and fill its fields; each player makes
/// clips of its own. A player that goes on after a pause inside a clip enters it again.
/// </summary>
public abstract class TimelineClip
{
    /// <summary>Seconds from the start of the timeline.</summary>
    [Stored]
    public double At { get; set; }

    /// <summary>How many seconds it lasts; 0 for a moment.</summary>
    [Stored]
    public double Length { get; set; }

    /// <summary>Seconds in which its weight grows from 0 to 1.</summary>
    [Stored]
    public double FadeIn { get; set; }

    /// <summary>Seconds in which its weight falls to 0 before the end.</summary>
    [Stored]
    public double FadeOut { get; set; }

    /// <summary>The component that plays it.</summary>
    public Component Player { get; internal set; } = null!;

    /// <summary>Seconds since the clip's start; its length once it is over.</summary>
    internal double Time { get; set; }

    internal bool Inside { get; set; }

    internal double End => At + Length;

    /// <summary>The timeline begins.</summary>
    protected internal virtual void OnStart() { }

    /// <summary>The clip is reached, or a player that paused in it goes on.</summary>
    protected internal virtual void OnEnter() { }

    /// <summary>In each frame inside the clip, and once at its end.</summary>
    /// <param name="time">Seconds since the clip's start.</param>
    /// <param name="weight">How much it counts, 0 to 1.</param>
    protected internal virtual void OnFrame(double time, float weight) { }

    /// <summary>The clip is over, or the player pauses in it.</summary>
    protected internal virtual void OnLeave() { }

    /// <summary>The timeline has ended or was stopped.</summary>
    protected internal virtual void OnEnd() { }

    /// <summary>After a jump: shows what the clip has left behind at that time, or that it has not been yet.</summary>
    protected internal virtual void OnJump(double time) { }

    internal void Frame() => OnFrame(Time, Weight());

    internal float Weight()
    {
        var weight = FadeIn > 0 ? Math.Min(1, Time / FadeIn) : 1;
        if (FadeOut > 0)
            weight = Math.Min(weight, (Length - Time) / FadeOut);
        return (float)Math.Clamp(weight, 0, 1);
    }
}
