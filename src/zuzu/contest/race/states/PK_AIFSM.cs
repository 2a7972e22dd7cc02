using static Zuzu.PK_RoleStateType;

namespace Zuzu;

/// <summary>The machine of a rival on its lane.</summary>
public sealed class PK_AIFSM : PKA_RoleFSM<PK_AICtrl>
{
    public override void AddStates()
    {
        Add<PK_AIIdleState>(idle);
        Add<PK_AIlRunState>(run);
        Add<PK_AIStandRunState>(idleRun);
        Add<PK_AIJumpMoveState>(jump);
        Add<PK_AIVictoryState>(victory);
        Add<PK_AIDefeatedState>(defeated);
        Add<PK_AIStopRunState>(stopRun);
        Add<PK_AIRiseState>(rise);
    }
}
