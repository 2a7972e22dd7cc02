using Stage;

namespace Zuzu;

/// <summary>What the sounds of a running game's list are for, by their place in it.</summary>
public static class RunnerSound
{
    public const int Countdown = 0;
    public const int Wrong = 1;
    public const int Right = 2;
    public const int Key = 3;
    public const int LastSecondsMusic = 4;
    public const int RunUp = 5;
    public const int SkillRefused = 6;
    public const int SkillReady = 7;
    public const int Victory = 8;
    public const int Defeat = 9;
    public const int Jump = 10;
    public const int StreakBonus = 11;
    public const int Entrance = 12;

    /// <summary>Plays a short sound as the game kit does, or as a press is heard where no kit has been started.</summary>
    public static void Play(Clip clip)
    {
        if (GameManager.Instance is { } kit)
            kit.PlayEffect(clip);
        else
            Engine.Current.Input.PlaySound?.Invoke(clip);
    }

    /// <summary>Plays another tune from its start; without one the music goes on.</summary>
    public static void ChangeTo(this SoundSource music, Clip? clip)
    {
        if (clip == null)
            return;
        music.Clip = clip;
        music.Play();
    }
}
