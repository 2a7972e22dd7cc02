using Stage;

namespace Zuzu;

/// <summary>A shield: top speed at once, and until the question is over a wrong key costs none of it.</summary>
public sealed class PKA_SkillItem_2 : PKA_Skill
{
    public const int Id = 102;
    public const string skillName_1 = "Skill_Protected";

    private const int Raised = 4;
    private const double VanishSeconds = 0.85;

    [Child(skillName_1, Optional = true)] private Puppet? shield = null;

    private Motion? vanishing;

    public override int skillId => Id;

    /// <summary>What the shield's clips begin with: the colour that goes with the racer's figure.</summary>
    public string GetAnimColor() => role.RoleSkeletonAnim.Object.Name switch
    {
        "2" => "lan",
        "3" => "zi",
        "4" => "lv",
        "5" => role.Hero.hero_sex == Sex_Type.Boy ? "huang" : "fen",
        _ => "hong",
    };

    public override void ReceiveSkill() => PlayThenIdle("fangyu");

    public override void EndSkill()
    {
        role.IsProtected = false;
        shield?.Play($"{GetAnimColor()}xiaoshi");
        vanishing = this.Later(VanishSeconds, () => shield?.Object.Visible = false);
        base.EndSkill();
    }

    protected override void Begin()
    {
        PlaySkillClip(Raised);
        vanishing?.Kill();
        shield?.Object.Visible = true;
        PlayThenIdle("chuxian");
        (role.IsProtected, role.SpeedLevel) = (true, PKA_Role.TopSpeed);
        role.Fly();
    }

    private void PlayThenIdle(string clip) => shield?.Play(GetAnimColor() + clip).Queue($"{GetAnimColor()}idle", loop: true);
}
