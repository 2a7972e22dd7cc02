using Stage;

namespace Zuzu;

/// <summary>Speaks and sounds for the pages: one voice at a time, and a background of its own.</summary>
public sealed class AudioManager : SingleFramework<AudioManager>
{
    /// <summary>One for the pages, and one for each that lies over them: it leaves the line beneath to itself.</summary>
    private readonly List<SoundSource> voices = [];

    /// <summary>The one that has spoken last.</summary>
    public SoundSource UIAudioSource { get; private set; } = null!;
    public SoundSource BackgroundAudioSource { get; private set; } = null!;

    /// <summary>The rank of the sound last started on the voice channel.</summary>
    public AudioUIType audioUiType { get; private set; } = AudioUIType.basics;

    protected override void OnCreated()
    {
        UIAudioSource = AddVoice();
        BackgroundAudioSource = Object.Add<SoundSource>();
        base.OnCreated();
    }

    public void PlayAudio(Clip clip, AudioUIType audiouiType, float newPitch)
    {
        if (audiouiType == AudioUIType.background)
            PlayBGAudio(clip, newPitch);
        else
            PlayUIAudio(clip, audiouiType, newPitch);
    }

    /// <summary>Cuts off what plays, unless that ranks higher: then this sound is dropped. A line ends with whoever has it spoken.</summary>
    public void PlayUIAudio(Clip clip, AudioUIType audiouiType = AudioUIType.basics, float newPitch = 1) =>
        Speak(clip, audiouiType, newPitch, Engine.Running);

    internal void Speak(Clip clip, AudioUIType audiouiType, float newPitch, Component? owner)
    {
        if (!IsOnLevel(UIAudioSource, owner))
            UIAudioSource = voices.Find(voice => IsOnLevel(voice, owner)) ?? AddVoice();
        if (UIAudioSource.IsPlaying && audiouiType < audioUiType)
            return;
        audioUiType = audiouiType;
        UIAudioSource.Rank = (int)audiouiType;
        UIAudioSource.SpeaksFor = owner;
        UIAudioSource.Clip = clip;
        UIAudioSource.Pitch = newPitch;
        UIAudioSource.Play();
    }

    /// <summary>Calls back once the clip's length has passed, heard or not.</summary>
    public void PlayUIAudio(Clip clip, Action? callback)
    {
        PlayUIAudio(clip);
        if (callback != null)
            Engine.Motions.Call(clip.Length, callback);
    }

    public void PlayBGAudio(Clip clip, float newPitch)
    {
        BackgroundAudioSource.Clip = clip;
        BackgroundAudioSource.Pitch = newPitch;
        BackgroundAudioSource.Play();
    }

    /// <summary>Plays the background from some seconds on.</summary>
    public void PlayBGAudioForTime(Clip clip, float time)
    {
        BackgroundAudioSource.Clip = clip;
        BackgroundAudioSource.PlayFrom(time);
    }

    public void StopUIAudio() => voices.FindAll(voice => IsOnLevel(voice, Engine.Running)).ForEach(static voice => voice.Clip = null);

    public void muteUIAudio_True() => UIAudioSource.Volume = 0;

    public void muteUIAudio_False() => UIAudioSource.Volume = 1;

    /// <summary>Whether a voice is free for a speaker: it is silent, or both are beneath something, or neither.</summary>
    private static bool IsOnLevel(SoundSource voice, Component? speaker) =>
        !voice.IsPlaying || voice.Waits == (speaker.Live()?.Object.IsBeneath ?? false);

    private SoundSource AddVoice()
    {
        voices.Add(Object.Add<SoundSource>());
        return voices[^1];
    }
}
