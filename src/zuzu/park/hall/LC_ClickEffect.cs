using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>Every tap sparkles and sounds, wherever it lands.</summary>
public sealed class LC_ClickEffect : Component
{
    private const double SecondsToGrow = 0.2, SecondsSeen = 0.7;

    public bool canClick = true;
    public Puppet effectGo = null!;
    public Clip clip = null!;

    private Motion? tween_ani;

    protected override void OnFrame()
    {
        if (canClick && Input.Primary.Phase == PointerPhase.Began)
            Sparkle(Input.Primary.At);
    }

    private void Sparkle(Vector2 spot)
    {
        GameSounds.Play(clip);
        LC_Players.Inst?.CloseInfoPanel();
        tween_ani?.Kill();
        var sparkle = effectGo.Object;
        (sparkle.Visible, sparkle.Scale, sparkle.ScreenAt) = (true, Vector2.Zero, spot);
        sparkle.ScaleTo(1, SecondsToGrow);
        effectGo.Play("animation2");
        tween_ani = this.Later(SecondsSeen, () => (sparkle.Visible, sparkle.Scale) = (false, Vector2.Zero));
    }
}
