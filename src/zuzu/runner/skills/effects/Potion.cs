using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>A thrown potion as it is seen, under the racer that it is meant for: the bottle, its splash, and its mark.</summary>
public sealed class Potion : Component
{
    public const double BurstSeconds = 1;

    private const double SecondsAUnit = 0.2;
    private const double BounceSeconds = 0.4;

    /// <summary>Where the slow potion flies to, and where it bounces to.</summary>
    public static readonly Vector2 OverHead = new(0, 2), FarAway = new(3, 3);

    [Child("Bottle")] private SceneObject yaoshui = null!;
    [Child("Burst")] private SceneObject texiao1 = null!;
    [Child("Mark")] private SceneObject texiao2 = null!;

    private Motion? flyTween;

    public bool IsFlying => flyTween is { Running: true };

    /// <summary>How long a bottle takes from one racer to another.</summary>
    public static double FlightSeconds(Parkour_Role from, Parkour_Role to) =>
        Vector2.Distance(from.Object.At, to.Object.At) * SecondsAUnit;

    public Motion Throw(Parkour_Role from, Vector2 to, double seconds)
    {
        yaoshui.WorldAt = from.Object.WorldAt;
        yaoshui.Visible = true;
        return flyTween = yaoshui.MoveTo(to, seconds).OwnedBy(this);
    }

    /// <summary>The bottle bursts.</summary>
    public void Burst()
    {
        yaoshui.Visible = false;
        ShowFor(texiao1, BurstSeconds);
    }

    /// <summary>The bottle spills, and rolls on to a place.</summary>
    public void BurstAndRoll(Vector2 to, double seconds)
    {
        ShowFor(texiao1, BurstSeconds);
        yaoshui.MoveTo(to, seconds).Ease(Easing.Linear).OwnedBy(this).Then(() => yaoshui.Visible = false);
    }

    public void ShowMark() => texiao2.Visible = true;

    public void ShowMark(double seconds) => ShowFor(texiao2, seconds);

    /// <summary>The bottle flies off and dwindles; the effect is over then.</summary>
    public void BounceOff(Vector2 to, Easing shrinking)
    {
        texiao1.Visible = true;
        yaoshui.ScaleTo(0, BounceSeconds).Ease(shrinking).OwnedBy(this);
        yaoshui.MoveTo(to, BounceSeconds).Ease(Easing.Linear).OwnedBy(this).Then(() =>
        {
            texiao1.Visible = false;
            Object.RemoveAfter(SkillEffects.Linger);
        });
    }

    private void ShowFor(SceneObject part, double seconds)
    {
        part.Visible = true;
        this.Later(seconds, () => part.Visible = false);
    }
}
