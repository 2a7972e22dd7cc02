namespace Stage;

/// <summary>One player's way through a timeline file.</summary>
internal sealed class TimelineRun
{
    private const double Tiny = 1e-9;

    private readonly Component player;
    private readonly List<TimelineClip> clips;
    private double before;
    private bool begun;

    /// <param name="player">Who plays it.</param>
    /// <param name="name">The file's path below "timelines/".</param>
    /// <param name="refer">Finds the object that a clip names.</param>
    public TimelineRun(Component player, string name, Func<string, SceneObject> refer)
    {
        this.player = player;
        (Length, clips) = TimelineReader.Read(Engine.Current.Library, player, name, refer);
    }

    public double Length { get; }
    public double Time { get; private set; }
    public bool Over => Time >= Length;

    /// <summary>Goes on by some seconds: what is reached is entered, what is over is left.</summary>
    public void Advance(double seconds)
    {
        if (!begun)
            Begin();
        Time = Math.Min(Time + seconds, Length);
        foreach (var clip in clips)
            if (begun && clip.At <= Time && (clip.End > before || clip.At > before))
                Play(clip);
        before = Time;
    }

    /// <summary>Goes to a time at once; clips on the way are not entered.</summary>
    public void Jump(double time)
    {
        if (!begun)
            Begin();
        Leave();
        Time = Math.Clamp(time, 0, Length);
        before = Time - Tiny;
        foreach (var clip in clips.Where(clip => clip.At > Time).Reverse().Concat(clips.Where(clip => clip.At <= Time)))
        {
            clip.Time = Math.Clamp(Time - clip.At, 0, clip.Length);
            Call(clip, static clip => clip.OnJump(clip.Time));
        }
    }

    /// <summary>Leaves what it is in; the next step enters it again.</summary>
    public void Leave()
    {
        foreach (var clip in clips)
            if (clip.Inside)
            {
                clip.Inside = false;
                Call(clip, static clip => clip.OnLeave());
            }
    }

    public void End()
    {
        if (!begun)
            return;
        Leave();
        begun = false;
        Time = 0;
        foreach (var clip in clips)
            Call(clip, static clip => clip.OnEnd());
    }

    private void Begin()
    {
        begun = true;
        before = -Tiny;
        foreach (var clip in clips)
            Call(clip, static clip => clip.OnStart());
    }

    private void Play(TimelineClip clip)
    {
        if (!clip.Inside)
        {
            clip.Inside = true;
            Call(clip, static clip => clip.OnEnter());
        }
        clip.Time = Math.Min(Time - clip.At, clip.Length);
        Call(clip, static clip => clip.Frame());
        if (Time < clip.End)
            return;
        clip.Inside = false;
        Call(clip, static clip => clip.OnLeave());
    }

    /// <summary>An error in one clip ends that call alone.</summary>
    private void Call(TimelineClip clip, Action<TimelineClip> step) => Engine.Current.Run(player, clip, step);
}
