using Stage;

namespace Zuzu;

/// <summary>A sound source, and the figure or sign that moves while it is heard.</summary>
internal sealed class PageVoice(SoundSource source, Animator sign)
{
    private const string Playing = "play";

    private Routine? ending;

    public bool IsPlaying => source.IsPlaying;

    /// <param name="then">Follows the clip, unless that is stopped.</param>
    public void Play(Clip clip, Action? then = null)
    {
        Stop();
        (source.Clip, source.Mute, source.Loop) = (clip, false, false);
        source.Play();
        sign.Set(Playing);
        ending = Engine.Current.Start(End(), source);

        IEnumerator<Wait> End()
        {
            try
            {
                yield return Wait.For(clip);
            }
            finally
            {
                sign.Unset(Playing);
            }
            then?.Invoke();
        }
    }

    public void Stop()
    {
        ending?.Stop();
        source.Stop();
    }
}
