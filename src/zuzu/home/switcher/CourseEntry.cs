namespace Zuzu;

/// <summary>A course as the switcher lists it.</summary>
/// <param name="Record">The child's package, or the course as it stands in the catalogue.</param>
/// <param name="Type">The sort of course, see <see cref="CourseType"/>.</param>
/// <param name="IsOwned">It is the child's.</param>
internal sealed record CourseEntry(JsonData Record, int Type, bool IsOwned)
{
    /// <summary>Lighter than any course that is only offered.</summary>
    private const int OwnWeight = 10000;

    public bool IsOldStyle => Type == CourseType.OldPackage;

    public bool IsFree => Type == CourseType.Free;

    /// <summary>The record of its lessons.</summary>
    public JsonData Lessons =>
        !IsOwned ? Record["lessons_info"] : IsOldStyle || IsFree ? Record : Record["each_info"]["lessons_info"];

    public string Name => IsFree ? "0元免费课"
        : Lessons.Text(IsOwned && Type == CourseType.Unscheduled ? "light_lesson_name" : "name");

    /// <summary>Lighter courses come first.</summary>
    public int Weight => IsFree ? -1 : Lessons.Int("weight") + (IsOwned ? 0 : OwnWeight);

    /// <summary>Its number in the catalogue.</summary>
    public int Number => !IsOwned || IsFree ? Record.Int("id")
        : IsOldStyle ? HomeCourseDataManger.Instance.GetOldVipCourseId(Record.Text("package_name"))
        : Record.Int("each");
}
