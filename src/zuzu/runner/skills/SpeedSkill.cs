using Stage;

namespace Zuzu;

/// <summary>A skill that lets its caster run twice as fast for a while, on wheels of fire.</summary>
public abstract class SpeedSkill : Parkour_Skill
{
    private const float Pace = 2;

    private SceneObject? Skills;
    private Motion? durTween;

    public override void ReceiveSkill(Parkour_Role target)
    {
        base.ReceiveSkill(target);
        ShowWheels(target);
        SetPace(Caster, Pace);
        StopSkillFun();
    }

    /// <summary>Lets it end after its duration, counted from now.</summary>
    public void StopSkillFun()
    {
        durTween?.Kill();
        durTween = this.Later(ModelSkill.sk_Duration, () => CompleteSkill(null));
    }

    /// <summary>Takes the wheels away and gives the caster its own speed back.</summary>
    public void KillSkill()
    {
        durTween?.Kill();
        Skills?.RemoveNow();
        SetPace(Caster, 1);
    }

    protected void ShowWheels(Parkour_Role target) =>
        Skills = Skills.Live() ?? SkillEffects.StartWheels(Load_fun("Skill_3", target.Object, 1, new(0.35f, 0)));

    protected override void Leave(Parkour_Role target)
    {
        base.Leave(target);
        KillSkill();
    }
}
