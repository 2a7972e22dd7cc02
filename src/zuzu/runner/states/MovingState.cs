/*
 * Steps a racer towards its target on each physics step, and on arrival picks the next state from
 * the state of the game and the racer's progress.
 */
using Stage;

namespace Zuzu;

/// <summary>Takes a racer to its target, and decides what follows there.</summary>
public abstract class MovingState<T>(string clip) : RacerState<T>(clip) where T : Parkour_Role
{
    private static bool IsRunOver => ParkourGlobalData.nowGameState == GameStateType.Over;

    public override void PhysicsExecute()
    {
        // Arrival is tested before the end of the run, so a racer who has answered everything and
        // is at its target still gets its victory.
        if (Owner.GetIsCompleteMoveToTar())
            Arrive();
        else if (IsRunOver)
            Owner.ChangeState(RoleStateType.defeated);
        else
            Owner.StepOn();
    }

    protected virtual void ReachBeginLine()
    {
        Log.Info("____________开始游戏！！！———");
        Nimbo_Messager.Instance.TriggerMessage(new PGMsg_GameState(PGMsg_GameState.BeginGame));
    }

    private void Arrive()
    {
        // During Prepare the target is the begin line, so the racer goes idle there whatever its
        // progress.
        if (ParkourGlobalData.nowGameState == GameStateType.Prepare)
        {
            ReachBeginLine();
            Owner.ChangeState(RoleStateType.idle);
        }
        else if (Owner.IsCompleteAllQuestion)
            Owner.ChangeState(RoleStateType.victory);
        else
            Owner.ChangeState(IsRunOver ? RoleStateType.defeated : RoleStateType.idleRun);
    }
}
