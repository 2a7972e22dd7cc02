using static Zuzu.PK_RoleStateType;

namespace Zuzu;

/// <summary>The machine of a rival in the final.</summary>
public sealed class PKF_AIFSM : PKA_RoleFSM<PKF_AICtrl>
{
    public override void AddStates()
    {
        Add<PKF_AIIdleState>(idle);
        Add<PKF_AIlRunState>(run);
        Add<PKF_AIStandRunState>(idleRun);
        Add<PKF_AIJumpMoveState>(jump);
        Add<PKF_AIVictoryState>(victory);
        Add<PKF_AIDefeatedState>(defeated);
    }
}
