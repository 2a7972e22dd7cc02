using Stage;

namespace Zuzu;

/// <summary>What a counter is called, what it counts, its limits, and what of it is kept.</summary>
[Record]
public class CounterConfiguration
{
    public string Name = "";
    public CounterTypeEnum CounterType;
    public int IntMinimum;
    public float FloatMinimum;
    public int IntMaximum = int.MaxValue;
    public float FloatMaximum = float.MaxValue;

    /// <summary>What a new counter holds, and one that was reset.</summary>
    public int IntDefault;
    public float FloatDefault;

    public SaveType Save = SaveType.None;
    public SaveType SaveBest = SaveType.Always;
}
