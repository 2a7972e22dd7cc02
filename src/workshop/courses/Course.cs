namespace Workshop;

/// <summary>A course of a stage. Every child owns the ordinary ones; samples show the other types of courses.</summary>
public sealed record Course(
    int Id, int Type, bool IsSample, string Stage, string Name, string About, string Picture, IReadOnlyList<Chapter> Chapters)
{
    /// <summary>The stages from the youngest on, with the numbers by which the app knows them.</summary>
    public static readonly (string Name, int PriceId)[] Stages = [("幼升小", 27), ("一年级", 1), ("二年级", 44)];

    public int Grade => Array.FindIndex(Stages, stage => stage.Name == Stage);

    public int PriceId => Stages[Grade].PriceId;

    public IEnumerable<Lesson> Lessons => Chapters.SelectMany(chapter => chapter.Lessons);

    /// <summary>The built files without which the course is not whole, lessons apart.</summary>
    public IEnumerable<string> Files => Chapters.Select(chapter => chapter.Picture).Prepend(Picture).Select(Media.PictureFile);
}
