namespace Stage;

/// <summary>Shows an object during the clip and hides it before and after; with <see cref="Hides"/> the other way round.</summary>
public sealed class ShowClip : TimelineClip
{
    [Stored(Required = true)]
    public SceneObject? Target { get; set; }

    [Stored]
    public bool Hides { get; set; }

    /// <summary>What it did stays, also after its end.</summary>
    [Stored]
    public bool Stays { get; set; }

    protected internal override void OnStart() => Target!.Visible = Hides;

    protected internal override void OnEnter() => Target!.Visible = !Hides;

    protected internal override void OnFrame(double time, float weight)
    {
        if (time >= Length && !Stays)
            Target!.Visible = Hides;
    }

    protected internal override void OnJump(double time) => Target!.Visible = Hides == (time <= 0 || time >= Length && !Stays);
}
