using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>A fairy answers the question.</summary>
public sealed class PKA_SkillItem_1 : PKA_Skill
{
    public const int Id = 101;
    public const string skillName = "Skill_4", skillName_1 = "Skill_4_1";

    private const int Appears = 0, Flies = 1, Vanishes = 2;
    private const float IdeaScale = 2, FairyScale = 5;
    private const double FliesAfter = 0.3, IdeaSeconds = 0.85, FlightSeconds = 1, Seconds = 1.66;

    private static readonly Vector2 ideaPlace = new(3.6f, 2.5f), fairyStart = new(3.6f, 2), fairyEnd = new(10, 2.5f);

    public override int skillId => Id;

    protected override void Begin()
    {
        role.RoleAnsRight();
        Load_fun(skillName_1, Object, IdeaScale, ideaPlace).RemoveAfter(IdeaSeconds);
        SkillEffects.FlyFairy(Load_fun(skillName, Object, FairyScale, fairyStart), fairyEnd, FlightSeconds, Easing.OutCubic);
        PlaySkillClip(Appears);
        this.Later(FliesAfter, () => PlaySkillClip(Flies));
        this.Later(FlightSeconds, () => PlaySkillClip(Vanishes));
        this.Later(Seconds, EndSkill);
    }
}
