using Stage;

namespace Zuzu;

public enum RoutineState { None = 0, InProcess = 1, Over = 2 }

/// <summary>A piece of loading; making one enters it into the running batch of the <see cref="AsyncLoadManager"/>.</summary>
public sealed class RoutineInfo
{
    private readonly AsyncLoadManager batch = AsyncLoadManager.Instance1 ?? AsyncLoadManager.Instance;

    public RoutineInfo(int id)
    {
        routineID = id;
        batch.Add2PipeLine(this);
    }

    public int routineID { get; }

    /// <summary>Stopped when the batch is cleared.</summary>
    public Routine? runningRoutine { get; set; }

    /// <summary>Setting it to "over" reports to the batch.</summary>
    public RoutineState routineState
    {
        get;
        set
        {
            field = value;
            if (value == RoutineState.Over)
                batch.SingleOverThenCheck();
        }
    }
}
