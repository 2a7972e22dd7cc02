/*
 * Charges the caster and answers its question at once; the fairy and her sounds follow as mere
 * show, which the answer does not wait for.
 */
using Stage;

namespace Zuzu;

/// <summary>A fairy answers the caster's question.</summary>
public sealed class SkillItem_1001 : Parkour_Skill
{
    private const double FlightSeconds = 1;
    private const double FlightSoundAfter = 0.3;

    public override void ReleaseSkill(Parkour_Role? target)
    {
        base.ReleaseSkill(target);
        AnswerForCaster(flashScale: 2, flashPlace: new(3.6f, 2.5f));
        SkillEffects.FlyFairy(Load_fun("Skill_4", Caster.Object, 5, new(3.6f, 2)), new(10, 2.5f), FlightSeconds, Easing.OutCubic);
        PlayForChild(SkillSound.FairyComes);
        this.Later(FlightSoundAfter, () => PlayForChild(SkillSound.FairyFlies));
        // Falls together with the end of the flight, when FlyFairy starts the vanishing clip.
        this.Later(FlightSeconds, () => PlayForChild(SkillSound.FairyGoes));
    }
}
