namespace Stage;

/// <summary>A track that lasts as long as its timeline and makes one result of the clips that stand inside it.</summary>
public abstract class MixingTrack : TimelineClip
{
    /// <summary>Says whether the clip is of the kind that it mixes.</summary>
    internal abstract bool Take(TimelineClip clip);
}

/// <inheritdoc/>
public abstract class MixingTrack<TClip> : MixingTrack where TClip : TimelineClip
{
    private readonly List<TClip> clips = [];
    private readonly List<Input> inputs = [];
    private double before;

    /// <summary>A clip, the share of it that is over, and how much it counts.</summary>
    public readonly record struct Input(TClip Clip, float Share, float Weight);

    /// <summary>In each frame, with the clips that the timeline is in; none in a gap.</summary>
    protected abstract void Mix(List<Input> now);

    protected internal override void OnStart() => before = 0;

    protected internal sealed override void OnFrame(double time, float weight)
    {
        inputs.Clear();
        foreach (var clip in clips)
            if (clip.At <= time && time < clip.End)
                Count(clip, time);
        // a clip that nothing follows gets its very end, so that it arrives
        foreach (var clip in clips)
            if (inputs.Count == 0 && before < clip.End && clip.End <= time)
                Count(clip, clip.End);
        before = time;
        Mix(inputs);
    }

    internal sealed override bool Take(TimelineClip clip)
    {
        if (clip is not TClip mine)
            return false;
        clips.Add(mine);
        Length = Math.Max(Length, clip.End);
        return true;
    }

    private void Count(TClip clip, double time)
    {
        clip.Time = time - clip.At;
        inputs.Add(new(clip, clip.Length > 0 ? (float)(clip.Time / clip.Length) : 1, clip.Weight()));
    }
}
