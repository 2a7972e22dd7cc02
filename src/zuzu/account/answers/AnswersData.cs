namespace Zuzu;

/// <summary>An entry of the answers log. It is written member by member, in this order.</summary>
public class AnswersData
{
    public AnswersType LogType { get; set; }

    /// <summary>The course, "*", and the part of the lesson.</summary>
    public string LevelNum { get; set; } = "";

    public string AnswersName { get; set; } = "";
    public string AnswersValue { get; set; } = "";

    // the moment, in ticks, by this device's clock and in universal time
    public long TriggerTime { get; set; }
    public long TriggerUtcTime { get; set; }

    public string TriggerDevice { get; set; } = "";
}
