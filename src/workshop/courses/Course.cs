namespace Workshop;

/// <summary>A course of a stage. Every child owns the ordinary ones; samples show the other types that a course can have.</summary>
public sealed record Course(
    int Id, int Type, bool IsSample, string Stage, string Name, string About, string Picture, IReadOnlyList<Chapter> Chapters)
{
    /// <summary>The number by which the app knows each stage.</summary>
    public static readonly IReadOnlyDictionary<string, int> PriceIds =
        new Dictionary<string, int> { ["幼升小"] = 27, ["一年级"] = 1, ["二年级"] = 44 };

    public int PriceId => PriceIds[Stage];

    public IEnumerable<Lesson> Lessons => Chapters.SelectMany(chapter => chapter.Lessons);
}
