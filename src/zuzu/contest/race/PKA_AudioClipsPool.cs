using Stage;

namespace Zuzu;

/// <summary>The sounds of both modes, by list and place, and the music.</summary>
public sealed class PKA_AudioClipsPool : SingleFramework<PKA_AudioClipsPool>
{
    private const int FirstVoicedForm = 2;

    /// <summary>In the order of <see cref="RunnerSound"/>.</summary>
    public Clip[] effectClips = [];

    /// <summary>One for each degree of praise.</summary>
    public Clip[] effectCRightClips = [];

    public Clip[] skillClips = [];

    /// <summary>In the order of <see cref="RaceSound"/>.</summary>
    public Clip[] pkGameClips = [];

    /// <summary>What a racer says in a new form, from the second on: the girl, then the boy.</summary>
    public Clip[] pkRoleClips = [];

    [Child("")] private SoundSource music = null!;

    public SoundSource audioSource => music;

    public void PlayEffectClip(int index) => RunnerSound.Play(effectClips[index]);

    public void PlayEffectRightClip(int index)
    {
        var clip = effectCRightClips[index];
        if (Object.Find<SoundSource>($"CRightClip_{index}") is { } own)
        {
            own.Clip = clip;
            own.Play();
        }
        RunnerSound.Play(clip);
    }

    public void PlaySkillClip(int index) => RunnerSound.Play(skillClips[index]);

    public void PlayPkGameClip(int index) => RunnerSound.Play(pkGameClips[index]);

    /// <param name="character">The form, 1 to 5.</param>
    /// <param name="sex">Whose voice it is.</param>
    public void PlayPkRoleClip(int character, Sex_Type sex) =>
        RunnerSound.Play(pkRoleClips[2 * Math.Max(0, character - FirstVoicedForm) + (int)sex]);

    public void ChangeBGM(Clip? clip) => music.ChangeTo(clip);

    public void AudioStop() => music.Stop();

    protected override void OnFirstFrame() => GameManager.Instance?.BackGroundAudioSource?.Stop();
}
