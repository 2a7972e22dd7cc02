using Stage;

namespace Zuzu;

/// <summary>A timeline and the places that a child can jump to, in seconds.</summary>
[Record]
public sealed class TimelineJump
{
    public Timeline? timeline;
    public List<double> times = [];

    /// <summary>Goes to the next place, if there is one.</summary>
    public void Jump()
    {
        if (timeline != null && times.Find(time => time > timeline.Time) is > 0 and var next)
            timeline.Time = next;
    }
}
