namespace Stage;

/// <summary>What a routine waits for before it goes on.</summary>
public readonly struct Wait
{
    internal enum Kind
    {
        Frame,
        FrameEnd,
        Seconds,
        RealSeconds,
        Condition,
        Routine,
    }

    internal Kind What { get; private init; }
    internal double Amount { get; private init; }
    internal object? Subject { get; private init; }

    /// <summary>The next frame.</summary>
    public static Wait Frame => default;

    /// <summary>The end of this frame: layout is done and the picture is drawn.</summary>
    public static Wait FrameEnd => new() { What = Kind.FrameEnd };

    /// <summary>Seconds of game time.</summary>
    public static Wait Seconds(double seconds) => new() { What = Kind.Seconds, Amount = seconds };

    public static Wait RealSeconds(double seconds) => new() { What = Kind.RealSeconds, Amount = seconds };

    public static Wait Until(Func<bool> condition) => new() { What = Kind.Condition, Subject = condition };

    /// <summary>Another routine's end.</summary>
    public static Wait For(Routine routine) => new() { What = Kind.Routine, Subject = routine };

    /// <summary>The end of a tween, sequence or delayed call.</summary>
    public static Wait For(Motion motion) => Until(() => !motion.Running);

    /// <summary>The end of a sound that has just begun. A line may be held up by what lies over its page, or cut short.</summary>
    public static Wait For(Clip clip) =>
        clip.IsSpeech ? Until(() => !Engine.Current.Speaker.IsSaying(clip)) : RealSeconds(clip.Length);

    /// <summary>The end of some work in the background.</summary>
    public static Wait For(Task task) => Until(() => task.IsCompleted);
}
