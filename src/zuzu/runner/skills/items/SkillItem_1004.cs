namespace Zuzu;

/// <summary>The dash: a cleanse, a shield for a moment, an answer and the wheels, all at once.</summary>
public sealed class SkillItem_1004 : SpeedSkill
{
    private const double ShieldSeconds = 1;

    public override void ReleaseSkill(Parkour_Role? target)
    {
        base.ReleaseSkill(target);
        Protect(target ?? Caster, ShieldSeconds, shimmers: false);
        AnswerForCaster(flashScale: 1, flashPlace: new(2.2f, 2.5f));
        SkillEffects.FlyFairyFar(Load_fun("Skill_4", Caster.Object, 5, new(0, 2)));
        ShowWheels(target ?? Caster);
    }
}
