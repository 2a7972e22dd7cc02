using Stage;

namespace Zuzu;

/// <summary>The sounds that mean the same everywhere.</summary>
public static class GameSounds
{
    private static ListAudioControl Lists => ListAudioControl.Instance;

    /// <summary>Something was chosen or taken.</summary>
    public static void Tap() => Play(Lists.list_EffectsAudio[2]);

    /// <summary>A piece is in its place.</summary>
    public static void Land() => Play(Lists.list_EffectsAudio[0]);

    public static void Right() => Play(Lists.list_GameItemAudio[1]);

    /// <summary>Plays the sound of a wrong answer; how long it takes.</summary>
    public static double Wrong() => Play(Lists.list_GameItemAudio[2]);

    /// <summary>The mascot is glad: 0 its praise, 1 to 4 the steps of a reward.</summary>
    public static void Cheer(int step) => Play(Lists.list_GameOverAudio[step]);

    /// <summary>Plays a sound over what is heard, and waits until it has ended.</summary>
    public static Wait Hear(Clip clip)
    {
        Play(clip);
        return Wait.For(clip);
    }

    /// <summary>Plays a sound over what is heard; how long it takes.</summary>
    public static double Play(Clip clip)
    {
        if (GameManager.Instance is { } game)
            game.PlayEffect(clip);
        else
            AudioManager.Instance.UIAudioSource.PlayOnce(clip);
        return clip.Length;
    }
}
