using Stage;

namespace Zuzu;

/// <summary>Makes a sound whenever something happens in a figure's clip.</summary>
/// <remarks>Figure and source are its object's own unless they are named.</remarks>
public sealed class SkeletonEventWithAudio : Component
{
    /// <summary>A figure in a world, and the event to hear.</summary>
    public Puppet? skeletonAnimation;
    public string eventName = "";

    /// <summary>The same on a page.</summary>
    public Puppet? UIskeletonAnimation;
    public string UIEventName = "";

    public SoundSource? audioSource;
    public Clip? audioClip;
    public float basePitch = 1;
    public float randomPitchOffset = 0.1f;
    public bool logDebugMessage;

    public void Play()
    {
        if (audioSource == null)
            return;
        audioSource.Pitch = basePitch + ToolKit.Random(-randomPitchOffset, randomPitchOffset);
        audioSource.Clip = audioClip;
        if (audioSource.Enabled)
            audioSource.Play();
    }

    protected override void OnFirstFrame()
    {
        audioSource ??= Get<SoundSource>();
        UIskeletonAnimation ??= Get<Puppet>();
        if (audioSource != null)
            (skeletonAnimation ?? UIskeletonAnimation)?.Happened.Add(Hear);
    }

    private void Hear(string happened)
    {
        if (logDebugMessage)
            U.Log("Event fired! " + happened);
        if (happened == (skeletonAnimation != null || UIEventName == "" ? eventName : UIEventName))
            Play();
    }
}
