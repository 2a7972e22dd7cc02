namespace Workshop;

/// <summary>A lesson, with its number in the course that it was written for.</summary>
public sealed record Lesson(
    int Id, int Number, int PriceId, string Name, string Story, string Picture, string Skills, int Opens,
    IReadOnlyList<string> Goals, IReadOnlyList<LessonPart> Parts)
{
    public override string ToString() => $"{Name} (lesson {Id})";
}
