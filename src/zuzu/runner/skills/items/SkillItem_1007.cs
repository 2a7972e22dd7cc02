/*
 * Turns a rival into a frog and back. ReceiveSkill holds the racer, stores its FrogSpell in casts
 * and starts the wait that calls CompleteSkill. Whoever removes the entry from casts ends the
 * spell. CompleteSkill goes through RestState, which lets the spell play its end before RestInfo
 * frees the racer, while CutShort calls RestInfo at once.
 */
using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The spell that turns a rival into a little frog for a while.</summary>
public sealed class SkillItem_1007 : ControlSkill
{
    private const double CloseUpSeconds = 2;

    private readonly Dictionary<Parkour_Role, FrogSpell> casts = [];

    public override void ReleaseSkill(Parkour_Role? target)
    {
        ArgumentNullException.ThrowIfNull(target);
        base.ReleaseSkill(target);
        ShowCloseUp(target, CloseUpSeconds);
        PlayForChild(SkillSound.Wand);
    }

    public override void ReceiveSkill(Parkour_Role target)
    {
        // Tested before Hold and before casts is touched, so a blocked spell leaves nothing to
        // release.
        if (IsBlockedBy(target))
            return;
        base.ReceiveSkill(target);
        PlayForChild(SkillSound.Spell, target);
        Hold(target);
        var spell = casts[target] = Load_fun("Skill_2", target.Object, 3, Vector2.Zero).Get<FrogSpell>()!;
        spell.Begin(target.RoleMeshRenderer, hops: () =>
        {
            PlayForChild(SkillSound.Croak, target);
            PlayForChild(SkillSound.Hop, target);
        });
        spell.Later(ModelSkill.sk_Duration, () => CompleteSkill(target));
    }

    public override void CompleteSkill(Parkour_Role? target)
    {
        base.CompleteSkill(target);
        // The entry can be removed only once, so a completion that follows CutShort finds none and
        // does not free the racer a second time.
        if (casts.Remove(target ??= Caster, out var spell))
            RestState(spell, target);
    }

    /// <summary>A puff of smoke, in which the racer comes back.</summary>
    public void RestState(FrogSpell spell, Parkour_Role targetRole) => spell.End(() => RestInfo(spell, targetRole));

    /// <summary>The racer is itself again, and cross.</summary>
    public void RestInfo(FrogSpell spell, Parkour_Role targetRole)
    {
        targetRole.RoleMeshRenderer.Enabled = true;
        targetRole.ChangeExpression(Racer.Angry, isBreak: true);
        spell.Object.RemoveNow();
        LetGo(targetRole);
    }

    protected override void CutShort(Parkour_Role target, bool isReplaced)
    {
        if (casts.Remove(target, out var spell))
            RestInfo(spell, target);
    }
}
