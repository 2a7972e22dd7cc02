namespace Zuzu;

// The states of the child's racer. At its end the keys go away; while it is held it has no streak.

public sealed class PlayerIdleState : IdleState<PlayerCtrl>;

public sealed class PlayerRunState : RunState<PlayerCtrl>;

public sealed class PlayerStandRunState : StandRunState<PlayerCtrl>;

public sealed class PlayerJumpState : JumpState<PlayerCtrl>;

public sealed class PlayerStopRunState : StopRunState<PlayerCtrl>;

public sealed class PlayerVictoryState : VictoryState<PlayerCtrl>
{
    public override void Enter()
    {
        base.Enter();
        Parkour_UIManager.Instance.All_butten_duner(false, null);
    }
}

public sealed class PlayerDefeatedState : DefeatedState<PlayerCtrl>
{
    public override void Enter()
    {
        base.Enter();
        Parkour_UIManager.Instance.All_butten_duner(false, null);
    }
}

public sealed class PlayerLimitState : LimitState<PlayerCtrl>
{
    public override void Enter()
    {
        base.Enter();
        Owner.IsCanCRight = false;
    }

    public override void Exit()
    {
        base.Exit();
        Owner.IsCanCRight = true;
    }
}
