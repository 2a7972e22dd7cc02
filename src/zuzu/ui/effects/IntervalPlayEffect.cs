using Stage;

namespace Zuzu;

/// <summary>Lets particles play and rest in turn, in real time.</summary>
public sealed class IntervalPlayEffect : Component
{
    /// <summary>None for those of its own object.</summary>
    public Particles? particleSystem;

    /// <summary>Seconds of playing, and of resting.</summary>
    public float Duration = 3, Interval = 5;

    private Motion? next;

    public void Play()
    {
        particleSystem?.Play();
        Later(Duration, Stop);
    }

    public void Stop()
    {
        particleSystem?.Stop();
        Later(Interval, Play);
    }

    protected override void OnFirstFrame()
    {
        if ((particleSystem ??= Get<Particles>()) != null)
            Play();
    }

    private void Later(float seconds, Action turn)
    {
        next?.Kill();
        next = Engine.Motions.Call(seconds, turn).OwnedBy(this);
    }
}
