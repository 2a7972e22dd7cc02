namespace Zuzu;

// The states of the racers on lanes.

public abstract class PK_RunState<T>(string clip = "run") : PKA_RunState<T>(clip) where T : PK_Role
{
    protected override bool HasArrived => Owner.GetIsCompleteMoveToTar();

    protected override PK_RoleStateType Next =>
        Owner.IsCompleteAllQuestion ? PK_RoleStateType.victory
        : Owner.IsWillRise ? PK_RoleStateType.rise
        : PK_RoleStateType.idleRun;

    protected override void GoOn() => Owner.StepOn();

    /// <summary>The countdown waits for the child alone.</summary>
    protected override void ReachStart()
    {
        if (Owner.IsPlayer)
        {
            U.Log("____________开始游戏！！！———");
            Nimbo_Messager.Instance.TriggerMessage(new PKMsg_GameState(PKMsg_GameState.BeginGame));
        }
        base.ReachStart();
    }
}

public abstract class PK_RiseState<T> : PKA_ActingState<T> where T : PK_Role
{
    protected override void Act()
    {
        Owner.RoleChangeRiseLv(() => Owner.ChangeState(PK_RoleStateType.run), Owner.PauseAnsQuestion);
        Owner.RoleSkeletonAnim.Play("idle-jump").Queue("idle-jump2");
    }
}

public sealed class PK_PlayerIdleState : IdleState<PK_PlayerCtrl>;

public sealed class PK_PlayerRunState : PK_RunState<PK_PlayerCtrl>;

public sealed class PK_PlayerStandRunState : PKA_StandRunState<PK_PlayerCtrl>;

public sealed class PK_PlayerJumpState : JumpState<PK_PlayerCtrl>;

public sealed class PK_PlayerDefeatedState() : PKA_PlayerEndState<PK_PlayerCtrl>("idle-chuanqi");

public sealed class PK_PlayerStopRunState() : PK_RunState<PK_PlayerCtrl>("shache");

public sealed class PK_PlayerGoSkyState : PKA_GoSkyState<PK_PlayerCtrl>;

public sealed class PK_PlayerDownSkyState : PKA_DownSkyState<PK_PlayerCtrl>;

public sealed class PK_PlayerVictoryState : VictoryState<PK_PlayerCtrl>
{
    public override void Enter()
    {
        base.Enter();
        PKA_Race.Hud.All_butten_duner(false, null);
    }
}

public sealed class PK_PlayerRiseState : PK_RiseState<PK_PlayerCtrl>
{
    protected override void Act()
    {
        PKA_AudioClipsPool.Instance.PlayPkGameClip(RaceSound.Rise);
        Owner.SayForm();
        base.Act();
    }
}

public sealed class PK_AIIdleState : IdleState<PK_AICtrl>;

public sealed class PK_AIlRunState : PK_RunState<PK_AICtrl>;

public sealed class PK_AIStandRunState : PKA_StandRunState<PK_AICtrl>;

public sealed class PK_AIJumpMoveState : JumpState<PK_AICtrl>;

public sealed class PK_AIVictoryState : VictoryState<PK_AICtrl>;

public sealed class PK_AIDefeatedState : DefeatedState<PK_AICtrl>;

public sealed class PK_AIStopRunState() : PK_RunState<PK_AICtrl>("shache");

public sealed class PK_AIRiseState : PK_RiseState<PK_AICtrl>;
