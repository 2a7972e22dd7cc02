namespace Zuzu;

/// <summary>A bubble cleanses a racer and keeps the rivals' skills off.</summary>
public sealed class SkillItem_1009 : Parkour_Skill
{
    public override void ReleaseSkill(Parkour_Role? target)
    {
        base.ReleaseSkill(target);
        Protect(target ?? Caster, ModelSkill.sk_Duration, shimmers: true);
    }
}
