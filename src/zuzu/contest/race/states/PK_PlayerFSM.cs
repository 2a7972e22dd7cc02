using static Zuzu.PK_RoleStateType;

namespace Zuzu;

/// <summary>The machine of the child's racer on its lane.</summary>
public sealed class PK_PlayerFSM : PKA_RoleFSM<PK_PlayerCtrl>
{
    public override void AddStates()
    {
        Add<PK_PlayerIdleState>(idle);
        Add<PK_PlayerRunState>(run);
        Add<PK_PlayerStandRunState>(idleRun);
        Add<PK_PlayerJumpState>(jump);
        Add<PK_PlayerVictoryState>(victory);
        Add<PK_PlayerDefeatedState>(defeated);
        Add<PK_PlayerStopRunState>(stopRun);
        Add<PK_PlayerRiseState>(rise);
        Add<PK_PlayerGoSkyState>(goSky);
        Add<PK_PlayerDownSkyState>(downSky);
    }
}
