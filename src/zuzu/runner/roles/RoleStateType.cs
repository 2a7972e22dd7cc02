namespace Zuzu;

/// <summary>What a racer is doing.</summary>
public enum RoleStateType
{
    /// <summary>Stands ready before the run.</summary>
    idle,

    run,

    /// <summary>Runs on the spot until the next right answer.</summary>
    idleRun,

    jump,

    victory,

    /// <summary>The run has ended before the racer has.</summary>
    defeated,

    /// <summary>Brakes after running fast.</summary>
    stopRun,

    /// <summary>Is held by a rival's skill.</summary>
    limit,
}
