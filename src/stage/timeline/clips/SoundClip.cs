namespace Stage;

/// <summary>Plays a sound on a source; a pause of the timeline pauses it too.</summary>
public sealed class SoundClip : TimelineClip
{
    [Stored(Required = true)]
    public SoundSource? Source { get; set; }

    /// <summary>What is played; the source's own clip if there is none.</summary>
    [Stored]
    public Clip? Clip
    {
        get;
        set
        {
            field = value;
            Length = Math.Max(Length, value?.Length ?? 0);
        }
    }

    protected internal override void OnEnter()
    {
        if (Clip != null && Source!.Clip != Clip)
            Source.Clip = Clip;
        Source!.Play();
    }

    /// <summary>A sound that began within a frame has a moment left when its clip is over.</summary>
    protected internal override void OnLeave()
    {
        if (Time < Length || Source!.Loop)
            Source!.Pause();
    }

    protected internal override void OnEnd() => Source!.Stop();
}
