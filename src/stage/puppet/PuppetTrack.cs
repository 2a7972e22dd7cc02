namespace Stage;

/// <summary>One of a puppet's two tracks: the clip that plays, and those that wait behind it.</summary>
internal sealed class PuppetTrack
{
    private readonly List<(FigureClip Clip, bool Loop, double Delay, Func<bool>? IsDue)> queue = [];
    private bool loop;
    private double time;

    public FigureClip? Clip { get; private set; }

    public void Play(FigureClip? clip, bool looping)
    {
        queue.Clear();
        Begin(clip, looping);
    }

    /// <summary>Plays a clip when the last one has ended, or a while after the start of one that loops.</summary>
    public void Queue(FigureClip clip, bool looping, double delay) => queue.Add((clip, looping, delay, null));

    /// <summary>Plays a clip as soon as it is due, in place of the one before.</summary>
    public void Queue(FigureClip clip, bool looping, Func<bool> isDue) => queue.Add((clip, looping, 0, isDue));

    /// <summary>Goes on by some seconds; says whether another clip has begun.</summary>
    public bool Advance(double seconds, Puppet puppet)
    {
        if (Clip is not { } clip)
            return TakeNext();
        var before = time;
        var now = time += seconds;
        var ended = loop ? (int)(now / clip.Length) > (int)(before / clip.Length) : now >= clip.Length && before < clip.Length;
        Report(before, now, puppet);
        if (ended && time == now)
            puppet.Ended.Raise(clip.Name);
        // whoever heard of it may have begun another clip, which has its time before it
        return time == now && queue.Count > 0 && MayChange(ended) && TakeNext();
    }

    public void Apply(Pose pose) =>
        Clip?.Apply(pose, loop ? time % Clip.Length : Math.Min(time, Clip.Length));

    private bool MayChange(bool ended)
    {
        var (_, _, delay, isDue) = queue[0];
        if (isDue != null)
            return isDue();
        if (!loop)
            return time >= Clip!.Length + delay;
        return delay > 0 ? time >= delay : ended;
    }

    private bool TakeNext()
    {
        if (queue.Count == 0)
            return false;
        var (clip, looping, _, _) = queue[0];
        queue.RemoveAt(0);
        Begin(clip, looping);
        return true;
    }

    private void Begin(FigureClip? clip, bool looping)
    {
        Clip = clip;
        loop = looping;
        time = 0;
    }

    private void Report(double before, double now, Puppet puppet)
    {
        var clip = Clip!;
        foreach (var (at, name) in clip.Events)
        {
            var passed = loop
                ? Math.Floor((now - at) / clip.Length) > Math.Floor((before - at) / clip.Length) && now >= at
                : now >= at && (before < at || before == 0 && at == 0);
            if (passed)
                puppet.Happened.Raise(name);
        }
    }
}
