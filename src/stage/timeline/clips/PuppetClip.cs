namespace Stage;

/// <summary>Lets a puppet play one of its clips, and another one looping after it.</summary>
public sealed class PuppetClip : TimelineClip
{
    [Stored(Required = true)]
    public Puppet? Target { get; set; }

    [Stored]
    public string Clip { get; set; } = "";

    [Stored]
    public bool Loop { get; set; }

    /// <summary>What it does afterwards.</summary>
    [Stored]
    public string Then { get; set; } = "";

    protected internal override void OnEnter()
    {
        Target!.Play(Clip, Loop);
        if (Then != "" && !Loop)
            Target.Queue(Then, loop: true);
    }

    protected internal override void OnFrame(double time, float weight)
    {
        if (Loop && Then != "" && time >= Length)
            Target!.Play(Then, loop: true);
    }
}
