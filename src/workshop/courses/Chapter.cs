namespace Workshop;

/// <summary>Lessons that belong together, on one page of the course.</summary>
public sealed record Chapter(string Name, string About, string Points, string Picture, IReadOnlyList<Lesson> Lessons);
