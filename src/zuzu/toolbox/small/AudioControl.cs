using Stage;

namespace Zuzu;

/// <summary>Five channels of a scene: background, click, other, victory, defeat. For scenes and patches that use them by name.</summary>
public sealed class AudioControl : SingleFramework<AudioControl>
{
    [Child("")] private SoundSource[] channels = null!;

    public List<Clip> OtherAudioShot = [];

    private Clip? _otherauidoClip;

    public SoundSource? audioSource_Bg => channels.ElementAtOrDefault(0);
    public SoundSource? audioSource_Click => channels.ElementAtOrDefault(1);
    public SoundSource? audioSource_Other => channels.ElementAtOrDefault(2);
    public SoundSource? audioSource_Victory => channels.ElementAtOrDefault(3);
    public SoundSource? audioSource_Defeated => channels.ElementAtOrDefault(4);

    public void PlayClickAudio() => audioSource_Click?.Play();

    public void PlayVictoryAudio() => audioSource_Victory?.Play();

    public void PlayDefeatedAudio() => audioSource_Defeated?.Play();

    public void StopVictoryAudio() => audioSource_Victory?.Stop();

    public void StopDefeatedAudio() => audioSource_Defeated?.Stop();

    public void PlayBGAudio() => audioSource_Bg?.Play();

    public void PauseBGAudio() => audioSource_Bg?.Pause();

    public void StopBGAudio() => audioSource_Bg?.Stop();

    public void SwitchBGAudio(Clip clip)
    {
        if (audioSource_Bg is not { } background)
            return;
        background.Clip = clip;
        background.Play();
    }

    /// <summary>Plays one of the scene's clips once; a number that it has not plays the last one again.</summary>
    public void PlayeOtherAudio(int otherAudio)
    {
        _otherauidoClip = OtherAudioShot.ElementAtOrDefault(otherAudio) ?? _otherauidoClip;
        if (_otherauidoClip != null)
            audioSource_Other?.PlayOnce(_otherauidoClip);
    }
}
