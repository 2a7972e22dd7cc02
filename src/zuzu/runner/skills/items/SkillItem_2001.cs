namespace Zuzu;

/// <summary>The streak: every right answer that a racer gives on the move makes it faster.</summary>
public sealed class SkillItem_2001 : Parkour_Skill
{
    public override void ReleaseSkill(Parkour_Role? target)
    {
        base.ReleaseSkill(target);
        Caster.ChangeExpression(Racer.Proud, isBreak: true);
        var count = ++Caster.ContinuousRightCount;
        if (!Caster.IsCanCRight)
            return;
        if (Caster.IsPlayer && count % 2 == 0)
            Parkour_UIManager.Instance.PlayEffectClip(RunnerSound.StreakBonus);
        SetPace(Caster, count switch { <= 1 => 1.2f, <= 3 => 1.4f, <= 5 => 1.6f, <= 7 => 1.7f, <= 9 => 1.8f, _ => 1.9f });
    }

    /// <summary>The streak begins anew; a racer who is slowed stays so.</summary>
    public void EndSkill()
    {
        Caster.ContinuousRightCount = 0;
        if (Caster.IsCanCRight)
            SetPace(Caster, 1);
    }

    protected override void Leave(Parkour_Role target)
    {
        base.Leave(target);
        EndSkill();
    }
}
