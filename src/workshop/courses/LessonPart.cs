namespace Workshop;

/// <summary>One scene of a lesson. A part without a score is only watched.</summary>
public sealed record LessonPart(string Name, string Scene, int Score, int Seconds, bool IsSummary);
