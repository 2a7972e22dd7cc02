using Stage;

namespace Zuzu;

/// <summary>A wand, a puff of smoke, and a frog that sits where a racer stood.</summary>
public sealed class FrogSpell : Component
{
    private const double PuffAt = 0.5, FrogAt = 0.8, PuffGoneAt = 1.12, HopAt = 2, SitsAt = 2.8;
    private const double BackAfter = 0.3;

    [Child("Wand")] private Puppet wand = null!;
    [Child("Puff")] private Puppet puff = null!;
    [Child("Frog")] private Puppet frog = null!;

    /// <param name="body">Is hidden when the frog appears.</param>
    /// <param name="hops">Called when the frog hops.</param>
    public void Begin(Visual body, Action? hops)
    {
        Show(wand, "animation1");
        this.Later(PuffAt, () => Show(puff, "animation"));
        this.Later(FrogAt, () =>
        {
            body.Enabled = false;
            Show(frog, "idle-yiwen");
        });
        this.Later(PuffGoneAt, () => puff.Object.Visible = false);
        this.Later(HopAt, () =>
        {
            hops?.Invoke();
            frog.Play("jump2");
        });
        this.Later(SitsAt, () => frog.Play("idle-yiwen", loop: true));
    }

    /// <summary>Another puff; when that is thickest the frog is gone, and the caller shows the body again.</summary>
    public void End(Action back)
    {
        Show(puff, "animation");
        this.Later(BackAfter, () =>
        {
            frog.Object.Visible = false;
            back();
        });
    }

    private static void Show(Puppet part, string clip)
    {
        part.Object.Visible = true;
        part.Play(clip);
    }
}
