namespace Zuzu;

/// <summary>What a racer does. <see cref="idleRun"/> is running on the spot, before a question.</summary>
public enum PK_RoleStateType { idle, run, idleRun, jump, victory, defeated, stopRun, rise, goSky, downSky }

/// <summary>The machine of a racer, whatever its mode and its owner.</summary>
public interface IRoleMachine
{
    /// <summary>Enters the state for a value; stays as it is if it has none.</summary>
    void Enter(PK_RoleStateType state);
}
