namespace Zuzu;

// The states of a rival. While it is held it does not answer.

public sealed class AIIdleState : IdleState<AICtrl>;

public sealed class AIStandRunState : StandRunState<AICtrl>;

public sealed class AIJumpMoveState : JumpState<AICtrl>;

public sealed class AIVictoryState : VictoryState<AICtrl>;

public sealed class AIDefeatedState : DefeatedState<AICtrl>;

public sealed class AIStopRunState : StopRunState<AICtrl>;

public sealed class AIlRunState : RunState<AICtrl>
{
    /// <summary>The countdown waits for the child alone.</summary>
    protected override void ReachBeginLine() { }
}

public sealed class AILimitState : LimitState<AICtrl>
{
    public override void Enter()
    {
        base.Enter();
        Owner.StopAutoAnsQuestion();
    }

    public override void Exit()
    {
        base.Exit();
        Owner.AutoAnsQuestion();
    }
}
