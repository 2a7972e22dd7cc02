/*
 * Sets the timed step, registers the states of the child's racer and starts it in idle.
 */
namespace Zuzu;

/// <summary>The machine of the child's racer.</summary>
public sealed class PlayerFSM : RoleFSM<PlayerCtrl>
{
    public override void AddStates()
    {
        SetUpdateFrequency(Period);
        // Positions count here: RoleFSM.Enter uses the number of a RoleStateType as an index into
        // these.
        this.AddState<PlayerIdleState>();
        this.AddState<PlayerRunState>();
        this.AddState<PlayerStandRunState>();
        this.AddState<PlayerJumpState>();
        this.AddState<PlayerVictoryState>();
        this.AddState<PlayerDefeatedState>();
        this.AddState<PlayerStopRunState>();
        this.AddState<PlayerLimitState>();
        this.SetInitialState<PlayerIdleState>();
    }
}
