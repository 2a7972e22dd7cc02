using Stage;

namespace Zuzu;

/// <content>The mascot's voice, and the one show that runs at a time.</content>
public sealed partial class VavarAvur
{
    private static readonly string[] ClipFolders = ["voice/Audio/vavaravur/", "effects/vavaravur/"];

    [Child("Voice")] private SoundSource voice = null!;
    [Child("Objs/zuzu/crown")] private SceneObject crown = null!;

    private IEnumerator<Wait>? show;

    /// <summary>The end of the line that is being said.</summary>
    private Motion? v_tween;

    /// <summary>A line, a tool or a show is under way, so the mascot does not get bored.</summary>
    public bool isInteraction { get; private set; }

    /// <summary>A line or a noise of the room, if there is one of that name.</summary>
    public static Clip? LoadAudio(string audioname) =>
        ClipFolders.Select(folder => folder + audioname).Where(Library.HasClip).Select(Library.Clip).FirstOrDefault();

    public double PlayVoied(Clip? audio, Action? callBack = null, bool canBreak = false) =>
        PlayVoied(audio, audio?.Length ?? 0, callBack, canBreak);

    /// <summary>The mascot says a line in place of the last one; how long it is. Without a clip nothing follows.</summary>
    /// <param name="audio">The line.</param>
    /// <param name="time">When it stops talking and the callback runs.</param>
    /// <param name="callBack">What follows.</param>
    /// <param name="canBreak">Taps are heard meanwhile.</param>
    public double PlayVoied(Clip? audio, double time, Action? callBack = null, bool canBreak = false)
    {
        canClick = canBreak || audio == null;
        if (audio == null)
            return 0;
        isInteraction = true;
        bubble.Visible = false;
        PlayClip(audio);
        if (isClickStick)
            mascotAnimationState.Talk("mofabang-talk", then: "mofabang-idle");
        else
            mascotAnimationState.Talk("talk2");
        v_tween?.Kill();
        v_tween = Engine.Motions.Call(time, () =>
        {
            (canClick, isInteraction) = (true, false);
            Stand();
            callBack?.Invoke();
        }).OwnedBy(this);
        return audio.Length;
    }

    /// <summary>Lets a clip be heard in the mascot's voice, and nothing else.</summary>
    public void PlayClip(Clip clip)
    {
        voice.Clip = clip;
        voice.PlayFrom(0);
    }

    public void StopTalk()
    {
        voice.Pause();
        Stand();
    }

    /// <summary>The mascot takes its crown off for a show.</summary>
    public void SetActiveCrown(bool isActive)
    {
        (crown.Visible, isInteraction) = (isActive, !isActive);
        if (!isActive)
            intervalTimer = 0;
    }

    /// <summary>Runs a show in place of the one before. Taps are off until it ends, unless it says otherwise.</summary>
    private void Perform(IEnumerator<Wait> steps)
    {
        (show, canClick) = (steps, false);
        Engine.Start(UntilReplaced(), this);

        IEnumerator<Wait> UntilReplaced()
        {
            while (show == steps && steps.MoveNext())
                yield return steps.Current;
            if (show == steps)
                (show, canClick) = (null, true);
        }
    }

    /// <summary>Ends what the mascot is doing, and leaves nothing of it behind.</summary>
    private void EndShow()
    {
        show = null;
        v_tween?.Kill();
        isZuzuMove = turnEffect.Visible = false;
        canSeeZuzu1 = canSeeZuzu2 = true;
        PutSpellsAway();
        SetActiveCrown(true);
        StopTalk();
        if (isSleep)
            WakeUp();
    }

    /// <summary>A show that lacks a clip or a thing ends here, and the room goes on.</summary>
    private Wait GiveUp()
    {
        if (isZuzuMove)
            WalkTo(MascotPlace, 1);
        EndShow();
        canClick = true;
        return Wait.Frame;
    }

    /// <summary>A step of a show: the mascot says a line.</summary>
    private Wait Say(string line, bool canBreak = false)
    {
        if (LoadAudio(line) is not { } clip)
            return GiveUp();
        PlayVoied(clip, () => canClick = false, canBreak);
        return Wait.Until(() => !v_tween!.Running && !voice.IsPlaying);
    }

    /// <summary>A step of a show: a sound is heard to its end.</summary>
    private Wait Hear(string sound) => LoadAudio(sound) is { } clip ? GameSounds.Hear(clip) : GiveUp();

    /// <summary>A sound that nothing waits for; how long it is.</summary>
    private static double Sound(string sound) => LoadAudio(sound) is { } clip ? GameSounds.Play(clip) : 0;

    private IEnumerator<Wait> Tell(string line)
    {
        yield return Say(line);
    }

    private void Loop(string clip) => mascotAnimationState.Play(clip, loop: true);

    private void Stand() => Loop(isClickStick ? "mofabang-idle" : "idle");

    private void PlayThenStand(string clip) => mascotAnimationState.Play(clip).Queue("idle", loop: true);

    /// <summary>Plays a figure's clip once; its end can be waited for.</summary>
    private static Motion PlayOnce(Puppet figure, string clip) =>
        new Sequence(figure).Pause(figure.Play(clip).LengthOf(clip) / figure.Speed);

    /// <summary>An effect begins anew each time it is shown.</summary>
    private static void Replay(SceneObject effect)
    {
        effect.Visible = false;
        effect.Visible = true;
    }
}
