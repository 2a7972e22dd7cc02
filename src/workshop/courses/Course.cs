namespace Workshop;

/// <summary>A course of a stage. Every child owns the ordinary ones; samples show the other types of courses.</summary>
public sealed record Course(
    int Id, int Type, bool IsSample, string Stage, string Name, string About, string Picture, IReadOnlyList<Chapter> Chapters)
{
    public const int OldPackage = 2;

    /// <summary>The stages from the youngest on, with the numbers by which the app knows them.</summary>
    public static readonly (string Name, int PriceId)[] Stages = [("幼升小", 27), ("一年级", 1), ("二年级", 44)];

    public int Grade => Array.FindIndex(Stages, stage => stage.Name == Stage);

    public int PriceId => Stages[Grade].PriceId;

    /// <summary>The main line.</summary>
    public IEnumerable<Lesson> Lessons => OfKind(LessonKind.Lesson);

    /// <summary>The main line, then the challenges, then the tests.</summary>
    public IEnumerable<Lesson> Everything => Chapters.SelectMany(chapter => chapter.Lessons).OrderBy(lesson => lesson.Kind);

    public IEnumerable<Lesson> OfKind(LessonKind kind) => Everything.Where(lesson => lesson.Kind == kind);

    /// <summary>The number under which the app keeps the progress of a lesson.</summary>
    public int NumberOf(Lesson lesson) => Type == OldPackage ? lesson.Id : Everything.ToList().IndexOf(lesson) + 1;

    /// <summary>The built files without which the course is not whole, lessons apart.</summary>
    public IEnumerable<string> Files => Chapters.Select(chapter => chapter.Picture).Prepend(Picture).Select(Media.PictureFile);
}
