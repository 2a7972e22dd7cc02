using Stage;

namespace Zuzu;

/// <summary>A skill that is thrown in a bottle: it works when that has arrived, not when it is received.</summary>
public abstract class PotionSkill : ControlSkill
{
    /// <summary>The bottles that their targets have not received yet.</summary>
    private readonly List<(Potion Potion, Parkour_Role Target)> unreceived = [];

    protected override bool TakesKeys => false;

    public override void ReleaseSkill(Parkour_Role? target)
    {
        ArgumentNullException.ThrowIfNull(target);
        base.ReleaseSkill(target);
        var potion = Throw(target);
        unreceived.Add((potion, target));
        Engine.Start(TriggerSkill(potion, target), this);
    }

    public override void ReceiveSkill(Parkour_Role target)
    {
        if (unreceived.FindLastIndex(thrown => thrown.Target == target) is >= 0 and var latest)
            unreceived.RemoveAt(latest);
    }

    /// <summary>Waits until the bottle has arrived and its target is on the ground; then it works, or bounces off.</summary>
    public IEnumerator<Wait> TriggerSkill(Potion potion, Parkour_Role targetRole)
    {
        yield return Wait.Until(() => !potion.IsFlying && targetRole.RoleState != RoleStateType.jump);
        Arrived(targetRole);
        var wasDropped = unreceived.Remove((potion, targetRole));
        if (wasDropped || targetRole.IsSuccess || !ParkourGlobalData.IsPlaying || IsBlockedBy(targetRole))
            DestorySkillFxObj(potion);
        else
            Hit(potion, targetRole);
    }

    /// <summary>Sends a bottle away that cannot work.</summary>
    public abstract void DestorySkillFxObj(Potion potion);

    protected abstract Potion Throw(Parkour_Role target);

    /// <summary>The bottle is there, whether it will work or not.</summary>
    protected virtual void Arrived(Parkour_Role target) { }

    protected abstract void Hit(Potion potion, Parkour_Role target);

    /// <summary>From now on the skill stays on the racer.</summary>
    protected void Stay(Parkour_Role target) => base.ReceiveSkill(target);
}
