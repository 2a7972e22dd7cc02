/*
 * Pairs each state with its clip and its physics step, for any type of racer. Running and braking
 * take their movement and arrival from MovingState, while the jump steps forward by itself.
 */
using Stage;

namespace Zuzu;

// What the child's racer and its rivals do alike.

public abstract class IdleState<T>() : RacerState<T>("idle-yubeipao") where T : IRacer;

public abstract class DefeatedState<T>() : RacerState<T>("idle-chuanqi") where T : IRacer;

public abstract class LimitState<T>() : RacerState<T>("idle-xuanyun") where T : Parkour_Role;

/// <summary>Braking only looks different from running.</summary>
public abstract class StopRunState<T>() : MovingState<T>("shache") where T : Parkour_Role;

public abstract class RunState<T>() : MovingState<T>("run") where T : Parkour_Role
{
    /// <summary>
    /// IsFast is read as the state is entered, not on each step.
    /// </summary>
    protected override void Animate(Puppet figure, string usualClip) =>
        base.Animate(figure, Owner.IsFast ? "run-jiasu" : usualClip);
}

public abstract class StandRunState<T>() : RacerState<T>("run-yuandijiaoji") where T : Parkour_Role
{
    public override void PhysicsExecute()
    {
        // A racer who has succeeded is left out, so the end of the game does not turn it into a
        // loser.
        if (ParkourGlobalData.nowGameState == GameStateType.Over && !Owner.IsSuccess)
            Owner.ChangeState(RoleStateType.defeated);
    }
}

/// <summary>Carries the racer forward; the landing ends it.</summary>
public abstract class JumpState<T>() : RacerState<T>("idle-jump") where T : ITrackRacer
{
    public override void PhysicsExecute()
    {
        // At the target the steps stop, but this state does not change itself.
        if (!Owner.GetIsCompleteMoveToTar())
            Owner.StepOn();
    }

    /// <summary>
    /// Leaves out the base call, which would loop the take-off; it plays once and the second clip
    /// follows.
    /// </summary>
    protected override void Animate(Puppet figure, string usualClip) => figure.Play(usualClip).Queue("idle-jump2");
}

public abstract class VictoryState<T>() : RacerState<T>("run-qingkuai") where T : ITrackRacer
{
    public override void Enter()
    {
        base.Enter();
        // The winning clip waits for the callback of the run past the end line.
        Owner.Run2MoreEndLine(() => Owner.RoleSkeletonAnim.Play("idle-win", loop: true));
    }
}
