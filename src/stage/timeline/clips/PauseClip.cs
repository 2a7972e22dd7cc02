namespace Stage;

/// <summary>Pauses the timeline that reaches it, until somebody plays it on: clicked="@/Story:Play".</summary>
public sealed class PauseClip : TimelineClip
{
    private bool done;

    /// <summary>Shown meanwhile.</summary>
    [Stored]
    public SceneObject? Sign { get; set; }

    protected internal override void OnStart()
    {
        done = false;
        Sign?.Visible = false;
    }

    protected internal override void OnEnter()
    {
        Sign?.Visible = !done;
        if (!done)
            (Player as Timeline)?.Pause();
        done = true;
    }

    protected internal override void OnEnd() => Sign?.Visible = false;
}
