namespace Workshop;

/// <summary>One scene of a lesson. A part without a score is only watched.</summary>
public sealed record LessonPart(string Name, string Scene, int Score, int Seconds, bool IsSummary)
{
    /// <summary>It stands behind the summary, and is played from the monster house.</summary>
    public bool IsFight { get; init; }

    /// <summary>What the question of a test is about, and the names of the lessons that teach it; lists with commas.</summary>
    public string Knowledge { get; init; } = "";
    public string Revise { get; init; } = "";
}
