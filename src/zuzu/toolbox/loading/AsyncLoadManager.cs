namespace Zuzu;

/// <summary>Counts pieces of loading, from any thread, and calls when as many are over as were added.</summary>
public sealed class AsyncLoadManager : SingleFramework<AsyncLoadManager>
{
    private readonly Lock precessLock = new();
    private int pipeLineOverCounter;
    private Action? AllOverCallBack;

    public AsyncLoadManager() => isSetDontDestoryOnLoad = true;

    public List<RoutineInfo> lstRoutinePipeLine { get; } = [];

    private int pipeLineAllCounter => lstRoutinePipeLine.Count;

    public void OnAllOverCallBack(Action? allOverCallBack) => AllOverCallBack = allOverCallBack;

    /// <summary>False when it took the place of one with its id.</summary>
    public bool Add2PipeLine(RoutineInfo record)
    {
        lock (precessLock)
        {
            var place = lstRoutinePipeLine.FindIndex(known => known.routineID == record.routineID);
            if (place < 0)
                lstRoutinePipeLine.Add(record);
            else
                lstRoutinePipeLine[place] = record;
            return place < 0;
        }
    }

    /// <summary>One more is over; true when that ends the batch.</summary>
    public bool SingleOverThenCheck()
    {
        lock (precessLock)
        {
            if (++pipeLineOverCounter != pipeLineAllCounter)
                return false;
            ClearPipeLine();
            AllOverCallBack?.Invoke();
            return true;
        }
    }

    public void ClearPipeLine()
    {
        lock (precessLock)
        {
            lstRoutinePipeLine.ForEach(static record => record.runningRoutine?.Stop());
            lstRoutinePipeLine.Clear();
            pipeLineOverCounter = 0;
        }
    }
}
