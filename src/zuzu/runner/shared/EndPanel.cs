using Stage;

namespace Zuzu;

/// <summary>Cheers the child at the end of a run, whether it has won or not, and then offers to go on.</summary>
public sealed class EndPanel : Component
{
    private const double ContinueAfter = 1;

    /// <summary>What the cup plays first; the clip that goes on and on has a 2 behind this name.</summary>
    public string victoryClip = "idle";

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
            var clip = hasWon ? victoryClip : "idle";
            outcome.Play(clip).Queue($"{clip}2", loop: true);
        }
        this.Later(ContinueAfter, () => goOn.Object.Visible = true);
    }
}
