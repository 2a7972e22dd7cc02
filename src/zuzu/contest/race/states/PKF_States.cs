namespace Zuzu;

// The states of the racers in the final.

public abstract class PKF_RunState<T> : PKA_RunState<T> where T : PKF_Role
{
    protected override bool HasArrived => Owner.GetIsCompleteMoveToTar();

    protected override PK_RoleStateType Next => Owner.IsOnLastPlatform ? PK_RoleStateType.victory : PK_RoleStateType.idleRun;

    public override void Enter()
    {
        base.Enter();
        Owner.RoleRun(Arrive);
    }

    public override void Exit()
    {
        base.Exit();
        Owner.BreakRun();
    }

    /// <summary>Called in the frame in which the run ends, before the next fixed step.</summary>
    protected virtual void Arrive()
    {
    }
}

public abstract class PKF_JumpState<T> : PKA_ActingState<T> where T : PKF_Role
{
    protected virtual void Land()
    {
        if (PKA_Race.IsPlaying)
            Owner.ChangeState(PK_RoleStateType.run);
        else if (PKA_Race.IsOver && !Owner.IsSuccess)
            Owner.ChangeState(PK_RoleStateType.defeated);
    }
}

public sealed class PKF_PlayerIdleState : IdleState<PKF_PlayerCtrl>;

public sealed class PKF_PlayerStandRunState : PKA_StandRunState<PKF_PlayerCtrl>;

public sealed class PKF_PlayerVictoryState() : PKA_PlayerEndState<PKF_PlayerCtrl>("idle-win");

public sealed class PKF_PlayerDefeatedState() : PKA_PlayerEndState<PKF_PlayerCtrl>("idle-chuanqi");

public sealed class PKF_PlayerGoSkyState : PKA_GoSkyState<PKF_PlayerCtrl>;

public sealed class PKF_PlayerDownSkyState : PKA_DownSkyState<PKF_PlayerCtrl>;

public sealed class PKF_PlayerRunState : PKF_RunState<PKF_PlayerCtrl>
{
    protected override void Arrive()
    {
        if (Owner.IsOnLastPlatform)
            Owner.ChangeState(PK_RoleStateType.victory);
        else
            Owner.BeginTimeDown();
    }
}

/// <summary>On its way to the next platform the child has no keys.</summary>
public sealed class PKF_PlayerJumpState : PKF_JumpState<PKF_PlayerCtrl>
{
    protected override void Act()
    {
        U.Log("跳跃！！！----");
        PKA_Race.Hud.SetMaskImageState(true);
        PKA_Race.Hud.ShowControls(false);
        Owner.RoleJump(static () => PKA_AudioClipsPool.Instance.PlayEffectClip(RunnerSound.Jump), Dive, Land);
    }

    protected override void Land()
    {
        base.Land();
        PKA_Race.Hud.ShowControls(PKA_Race.IsPlaying && !Owner.IsCompleteAllQuestion);
        PKA_Race.Hud.SetMaskImageState(false);
    }

    private void Dive()
    {
        PKA_AudioClipsPool.Instance.PlayPkGameClip(RaceSound.Dive);
        Owner.CreateNextQuestion(isBeginTime: false);
    }
}

public sealed class PKF_AIIdleState : IdleState<PKF_AICtrl>;

public sealed class PKF_AIVictoryState() : RacerState<PKF_AICtrl>("idle-win");

public sealed class PKF_AIDefeatedState : DefeatedState<PKF_AICtrl>;

public sealed class PKF_AIJumpMoveState : PKF_JumpState<PKF_AICtrl>
{
    protected override void Act() => Owner.RoleJump(null, () => Owner.CreateNextQuestion(isBeginTime: false), Land);
}

/// <summary>Stands still on its way while the child is in the sky.</summary>
public sealed class PKF_AIlRunState : PKF_RunState<PKF_AICtrl>
{
    public override void PhysicsExecute()
    {
        if (PKA_Race.IsChildInSky && !PKA_Race.IsOver)
        {
            Owner.PauseRun();
            return;
        }
        Owner.ContinueRun();
        base.PhysicsExecute();
    }
}

public sealed class PKF_AIStandRunState : PKA_StandRunState<PKF_AICtrl>
{
    public override void Enter()
    {
        base.Enter();
        if (Owner.IsCompleteAllQuestion)
            Owner.ChangeState(PK_RoleStateType.victory);
        else if (!PKA_Race.IsChildInSky)
        {
            Owner.BeginTimeDown();
            Owner.AutoAnsQuestion();
        }
    }
}
