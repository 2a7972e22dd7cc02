namespace Zuzu;

/// <summary>Why the timeline of a lesson stands still.</summary>
public enum TimeLinePausedState
{
    False = 0,
    Point = 1,
    Question = 2,
    Other = 3,
}
