using Stage;

namespace Zuzu;

/// <summary>A skill that hinders one rival. Each cast has its own effect and timers, so several can run at once.</summary>
public abstract class ControlSkill : Parkour_Skill
{
    /// <summary>The child has no keys while it is held by this.</summary>
    protected virtual bool TakesKeys => true;

    public override void BreakSkill(Parkour_Role target)
    {
        base.BreakSkill(target);
        CutShort(target, isReplaced: false);
    }

    public override void SameSkillBreak(Parkour_Role target)
    {
        base.SameSkillBreak(target);
        CutShort(target, isReplaced: true);
    }

    /// <summary>Ends the cast that stays on a racer before its time.</summary>
    protected abstract void CutShort(Parkour_Role target, bool isReplaced);

    /// <summary>Whether the racer's shield keeps the skill off; if so, that is shown.</summary>
    protected bool IsBlockedBy(Parkour_Role target)
    {
        if (target.IsProtected)
            Skill_Invalid(target);
        return target.IsProtected;
    }

    /// <summary>If the child is the caster, opens the close-up: for some seconds, or until the skill ends it.</summary>
    protected void ShowCloseUp(Parkour_Role target, double? seconds)
    {
        if (!Caster.IsPlayer || target.IsSuccess)
            return;
        SkillCamera.Instance.CamerFollowTar(target.Object);
        if (seconds is { } open)
            this.Later(open, () => EndCloseUp(target));
    }

    /// <summary>Closes the close-up, unless a later cast has turned it to another racer.</summary>
    protected void EndCloseUp(Parkour_Role target)
    {
        if (Caster.IsPlayer && SkillCamera.Instance.cameraSkill.Target == target.Object)
            SkillCamera.Instance.CloseCamerFollow();
    }

    /// <summary>Stops a racer until <see cref="LetGo"/>.</summary>
    protected void Hold(Parkour_Role target)
    {
        target.HeldBy.Add(this);
        ShowKeys(target);
        target.ChangeState(RoleStateType.limit);
    }

    /// <summary>The racer goes on, unless another cast still holds it.</summary>
    protected void LetGo(Parkour_Role target)
    {
        target.HeldBy.Remove(this);
        ShowKeys(target);
        if (target.HeldBy.Count > 0)
            return;
        if (!ParkourGlobalData.IsPlaying)
            target.ChangeState(RoleStateType.defeated);
        else if (target.GetIsCompleteMoveToTar() && !target.IsCompleteAllQuestion)
            target.ChangeState(RoleStateType.idleRun);
        else
            target.ChangeState(RoleStateType.run);
    }

    private static void ShowKeys(Parkour_Role target)
    {
        if (target.IsPlayer)
            Parkour_UIManager.Instance.SetKeyboardState(!target.HeldBy.Exists(static skill => skill.TakesKeys));
    }
}
