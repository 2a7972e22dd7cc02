/*
 * Pulls a rival into a magnet and lets it out again, further back if the game is still playing.
 * ReceiveSkill lands the magnet, Pull drags and shrinks the racer, and the end of the shrinking
 * calls CompleteSkill. From there RestRole brings the racer out and RestInfoFun frees it. The
 * casts dictionary holds the magnet at work on each racer, and isLimit tells RestRole whether the
 * place saved by Pull is still the one to return to.
 */
using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The big magnet: it pulls a rival in, and lets it out again four questions further back.</summary>
public sealed class SkillItem_1008 : ControlSkill
{
    private const int QuestionsLost = 4;
    private const double PullSeconds = 0.9;
    private const double OutAfter = 0.35, OutSeconds = 0.65;
    private const double MagnetStays = 0.35;

    private readonly Dictionary<Parkour_Role, Cast> casts = [];

    /// <summary>One magnet at work.</summary>
    public sealed class Cast(Puppet magnet)
    {
        public readonly Puppet Skills_sp = magnet;

        /// <summary>The wait for the pull, the pull and the shrinking.</summary>
        public Motion? tween_1, tween_1_2, tween_1_3;

        /// <summary>The pull is under way.</summary>
        public bool isLimit;

        /// <summary>Where the racer comes out again.</summary>
        public Vector2 oldPos;

        /// <summary>
        /// The later two are null until Pull has run. They have to stop before the way out begins,
        /// or they would go on moving and shrinking the racer against it.
        /// </summary>
        public void StopPulling()
        {
            tween_1?.Kill();
            tween_1_2?.Kill();
            tween_1_3?.Kill();
        }
    }

    public override void ReleaseSkill(Parkour_Role? target)
    {
        ArgumentNullException.ThrowIfNull(target);
        base.ReleaseSkill(target);
        ShowCloseUp(target, null);
    }

    public override void ReceiveSkill(Parkour_Role target)
    {
        // ReleaseSkill has already opened the close-up, and a blocked magnet never gets to
        // RestInfoFun, which closes it otherwise.
        if (IsBlockedBy(target))
        {
            EndCloseUp(target);
            return;
        }
        base.ReceiveSkill(target);
        // Stays false until RestInfoFun sets it back, so each way out has to end there.
        target.IsCanSelect = false;
        Hold(target);
        var magnet = Load_fun("Skill_6", target.Object.Parent!, SkillEffects.MagnetScale, SkillEffects.MagnetPlace(target));
        var cast = casts[target] = new(magnet.Get<Puppet>()!.Play("luodi"));
        PlayForChild(SkillSound.MagnetLands, target);
        cast.tween_1 = this.Later(SkillEffects.MagnetLands, () => Pull(cast, target));
    }

    public override void CompleteSkill(Parkour_Role? target)
    {
        base.CompleteSkill(target);
        if (!casts.Remove(target ??= Caster, out var cast))
            return;
        cast.StopPulling();
        // Clearing isLimit after the retreat makes RestRole use the racer's new place. If the game
        // is no longer playing, no questions are lost and the racer returns to oldPos.
        if (ParkourGlobalData.IsPlaying)
        {
            target.Retreat2Tar(QuestionsLost);
            cast.isLimit = false;
        }
        RestRole(cast, target);
    }

    /// <summary>Lets the racer out: where it has been sent back to, or where it stood if the pull was broken off.</summary>
    public void RestRole(Cast cast, Parkour_Role target)
    {
        cast.Skills_sp.Play("shifang", loop: true);
        PlayForChild(SkillSound.MagnetHums, target);
        // After a retreat the new place is saved first, then racer and magnet are both put at the
        // magnet's place, so that the racer comes out of it. A broken pull skips this and starts
        // from wherever the racer has got to.
        if (!cast.isLimit)
        {
            cast.oldPos = target.Object.At;
            target.Object.At = cast.Skills_sp.Object.At = SkillEffects.MagnetPlace(target);
        }
        cast.isLimit = false;
        // Both motions wait 0.35 seconds and take 0.65, so the racer is freed about one second
        // after this call.
        target.Object.MoveTo(cast.oldPos, OutSeconds).After(OutAfter).OwnedBy(this);
        target.Object.ScaleTo(Racer.Size, OutSeconds).After(OutAfter).OwnedBy(this).Then(() => RestInfoFun(cast, target));
    }

    /// <summary>The racer is free again, and dazed.</summary>
    public void RestInfoFun(Cast cast, Parkour_Role target)
    {
        target.IsCanSelect = true;
        cast.Skills_sp.Object.RemoveAfter(MagnetStays);
        target.ChangeExpression(Racer.Dazed, isBreak: true);
        EndCloseUp(target);
        LetGo(target);
    }

    protected override void CutShort(Parkour_Role target, bool isReplaced)
    {
        if (!casts.Remove(target, out var cast))
            return;
        cast.StopPulling();
        // Once the pull has begun, the racer has to slide and grow back first. Before that it has
        // neither moved nor shrunk, and can be freed directly.
        if (cast.isLimit)
            RestRole(cast, target);
        else
            RestInfoFun(cast, target);
    }

    private void Pull(Cast cast, Parkour_Role target)
    {
        cast.Skills_sp.Play("cili", loop: true);
        PlayForChild(SkillSound.MagnetHums, target);
        (cast.isLimit, cast.oldPos) = (true, target.Object.At);
        cast.tween_1_2 = target.Object.MoveXTo(cast.oldPos.X - SkillEffects.MagnetReach, PullSeconds).OwnedBy(this);
        // The end of the shrinking, not of the slide, completes the skill; CompleteSkill then
        // stops what is left of the slide.
        cast.tween_1_3 = target.Object.ScaleTo(0, SkillEffects.ShrinkSeconds).OwnedBy(this).Then(() => CompleteSkill(target));
    }
}
