namespace Workshop;

/// <summary>A lesson, with its number in the course that it was written for.</summary>
public sealed record Lesson(
    int Id, int Number, int PriceId, string Name, string Story, string Picture, string Skills, int Opens,
    IReadOnlyList<string> Goals, IReadOnlyList<LessonPart> Parts)
{
    public LessonKind Kind { get; init; }

    public Gift? Gift { get; init; }

    /// <summary>Whether children can open it before they have downloaded anything.</summary>
    public bool IsFirst => Number == 1;

    public Explanation? Explanation { get; init; }

    /// <summary>Tasks for pencil and paper.</summary>
    public IReadOnlyList<string> Homework { get; init; } = [];

    /// <summary>The built files without which the lesson is not whole.</summary>
    public IEnumerable<string> Files =>
        Parts.Select(part => $"scenes/{part.Scene}.xml").Append(Media.PictureFile(Picture)).Append(Media.VoiceFile(Title))
            .Concat(Explanation?.Files ?? []).Concat(Gift?.Files ?? []);

    /// <summary>The spoken title.</summary>
    public string Title => $"lessons/{Id}";
}
