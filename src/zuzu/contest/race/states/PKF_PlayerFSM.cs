using static Zuzu.PK_RoleStateType;

namespace Zuzu;

/// <summary>The machine of the child's racer in the final.</summary>
public sealed class PKF_PlayerFSM : PKA_RoleFSM<PKF_PlayerCtrl>
{
    public override void AddStates()
    {
        Add<PKF_PlayerIdleState>(idle);
        Add<PKF_PlayerRunState>(run);
        Add<PKF_PlayerStandRunState>(idleRun);
        Add<PKF_PlayerJumpState>(jump);
        Add<PKF_PlayerVictoryState>(victory);
        Add<PKF_PlayerDefeatedState>(defeated);
        Add<PKF_PlayerGoSkyState>(goSky);
        Add<PKF_PlayerDownSkyState>(downSky);
    }
}
