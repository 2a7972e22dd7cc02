/*
 * Shows the whirlwind at the caster, then goes through list_parkourRole in the same call and gives
 * each racer that it does not skip a gust and a loss of 60 energy.
 */
namespace Zuzu;

/// <summary>A whirlwind blows some energy away from all others who run without a shield.</summary>
public sealed class SkillItem_1006 : Parkour_Skill
{
    private const int Drained = 60;
    private const double CallSeconds = 1.3;
    private const double WindSeconds = 1;

    public override void ReleaseSkill(Parkour_Role? target)
    {
        base.ReleaseSkill(target);
        Load_fun("Skill_7_1", Caster.Object, 2.5f, new(0, 3.15f)).RemoveAfter(CallSeconds);
        foreach (var role in ParkourGlobalData.list_parkourRole)
        {
            // Skipped racers get neither the gust nor the loss.
            if (role == Caster || role.IsProtected || role.IsSuccess)
                continue;
            Load_fun("Skill_7_2", role.Object, 2, new(11, 1)).RemoveAfter(WindSeconds);
            role.ReduceEnergy(Drained);
        }
    }
}
