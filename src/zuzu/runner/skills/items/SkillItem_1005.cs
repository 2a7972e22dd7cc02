/*
 * Slows a racer by potion. Throw launches it, Hit records a Cast and waits, Slow lowers the pace
 * and starts the sk_Duration wait, and CompleteSkill restores the pace. The casts dictionary keeps
 * the current Cast of each racer, and End removes it, stops both waits and takes the potion away.
 * CutShort chooses the ending when the effect is broken off or replaced.
 */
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

    private readonly Dictionary<Parkour_Role, Cast> casts = [];

    /// <summary>One potion that has hit.</summary>
    private sealed class Cast(Potion potion)
    {
        public readonly Potion Skills = potion;

        /// <summary>The wait for the slow to begin, and the wait for its end.</summary>
        public Motion? fxTween_1, durTween;
    }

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
        var cast = casts[target] = new(potion);
        cast.fxTween_1 = this.Later(SlowAfter, () => Slow(cast, target));
    }

    /// <summary>A potion that takes its place finds the racer still slow.</summary>
    protected override void CutShort(Parkour_Role target, bool isReplaced)
    {
        // Slow alone sets durTween, so a value here means the pace is already down, not just that
        // the potion has hit. On replacement the pace is left low and the old potion stays 1 +
        // 0.25 = 1.25 seconds more.
        var isSlow = casts.GetValueOrDefault(target)?.durTween != null;
        if (isReplaced)
            End(target, isSlow ? durTimer + SlowAfter : 0);
        else if (isSlow || target.RunSpeed < target.DefaultSpeed)
            CompleteSkill(target);
        else
            End(target, 0);
    }

    private void Slow(Cast cast, Parkour_Role target)
    {
        cast.Skills.ShowMark();
        target.ChangeExpression(Racer.Unwell, isBreak: true);
        SetPace(target, Pace);
        cast.durTween = this.Later(ModelSkill.sk_Duration, () => CompleteSkill(target));
    }

    private void End(Parkour_Role target, double effectStays)
    {
        // Without an entry there is nothing to undo, so a repeated ending does no harm.
        if (!casts.Remove(target, out var cast))
            return;
        // A wait left running could still slow the racer, or complete the skill, after its cast is
        // gone.
        cast.fxTween_1?.Kill();
        cast.durTween?.Kill();
        cast.Skills.Object.RemoveAfter(effectStays);
    }
}
