using Stage;

namespace Zuzu;

/// <summary>Cheers the child at the end of a run, whether it has won or not, and then offers to go on.</summary>
public sealed class EndPanel : Component
{
    private const double ContinueAfter = 1;

    [Child("Victory", Optional = true)] private Puppet? victory = null;
    [Child("Defeated", Optional = true)] private Puppet? defeated = null;
    [Child("Btn_Continue")] private Button goOn = null!;

    public Signal Continued => goOn.Clicked;

    public void Show(bool hasWon)
    {
        Object.Visible = true;
        if ((hasWon ? victory : defeated) is { } outcome)
        {
            outcome.Object.Visible = true;
            outcome.Play("idle").Queue("idle2", loop: true);
        }
        this.Later(ContinueAfter, () => goOn.Object.Visible = true);
    }
}
