using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The slow potion: a snail rides on its target's head for a while.</summary>
public sealed class SkillItem_1005 : PotionSkill
{
    private const double durTimer = 1;
    private const double CloseUpAfterFlight = 1;
    private const double SlowAfter = 0.25;
    private const float Pace = 0.4f;

    /// <summary>With each potion, what it waits for: the beginning of the slow, then its end.</summary>
    private readonly Dictionary<Parkour_Role, (Potion Skills, Motion durTween, bool IsSlow)> casts = [];

    public override void CompleteSkill(Parkour_Role? target)
    {
        base.CompleteSkill(target);
        End(target ?? Caster, SkillEffects.Linger);
        SetPace(target ?? Caster, 1);
    }

    public override void DestorySkillFxObj(Potion potion) => potion.BounceOff(Potion.FarAway, Easing.Default);

    protected override Potion Throw(Parkour_Role target)
    {
        var potion = Load_fun("Skill_5", target.Object, 3, Vector2.Zero).Get<Potion>()!;
        potion.Throw(Caster, Potion.OverHead, durTimer);
        ShowCloseUp(target, durTimer + CloseUpAfterFlight);
        return potion;
    }

    protected override void Hit(Potion potion, Parkour_Role target)
    {
        Stay(target);
        potion.Burst();
        casts[target] = (potion, this.Later(SlowAfter, () => Slow(potion, target)), false);
    }

    /// <summary>A potion that takes its place finds the racer still slow.</summary>
    protected override void CutShort(Parkour_Role target, bool isReplaced)
    {
        var isSlow = casts.GetValueOrDefault(target).IsSlow;
        if (isReplaced)
            End(target, isSlow ? durTimer + SlowAfter : 0);
        else if (isSlow || target.RunSpeed < target.DefaultSpeed)
            CompleteSkill(target);
        else
            End(target, 0);
    }

    private void Slow(Potion potion, Parkour_Role target)
    {
        potion.ShowMark();
        target.ChangeExpression(Racer.Unwell, isBreak: true);
        SetPace(target, Pace);
        casts[target] = (potion, this.Later(ModelSkill.sk_Duration, () => CompleteSkill(target)), true);
    }

    private void End(Parkour_Role target, double effectStays)
    {
        if (!casts.Remove(target, out var cast))
            return;
        cast.durTween.Kill();
        cast.Skills.Object.RemoveAfter(effectStays);
    }
}
