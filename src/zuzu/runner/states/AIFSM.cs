/*
 * Sets the timed step, registers the states of a rival and starts it in idle.
 */
using Stage;

namespace Zuzu;

/// <summary>The machine of a rival.</summary>
public sealed class AIFSM : RoleFSM<AICtrl>
{
    public override void AddStates()
    {
        Log.Info($"{Owner.Hero.hero_name}___AddStates....");
        SetUpdateFrequency(Period);
        // RoleFSM.Enter finds a state by its position, so this order has to match RoleStateType.
        this.AddState<AIIdleState>();
        this.AddState<AIlRunState>();
        this.AddState<AIStandRunState>();
        this.AddState<AIJumpMoveState>();
        this.AddState<AIVictoryState>();
        this.AddState<AIDefeatedState>();
        this.AddState<AIStopRunState>();
        this.AddState<AILimitState>();
        this.SetInitialState<AIIdleState>();
    }
}
