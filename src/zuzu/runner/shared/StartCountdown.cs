using Stage;

namespace Zuzu;

/// <summary>Three, two, one, go: shown for as long as that takes.</summary>
public sealed class StartCountdown : Component
{
    private const double Seconds = 3.9;

    public void Play(Action then)
    {
        Object.Visible = true;
        this.Later(Seconds, () =>
        {
            Object.Visible = false;
            then();
        });
    }
}
