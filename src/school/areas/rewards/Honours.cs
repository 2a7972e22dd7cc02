using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>The runner park's stages: everybody holds the first; the second honours a finished course and locks nothing.</summary>
sealed class Honours(SchoolServer school) : Area(school)
{
    public const int ForEverybody = 1, ForFinishing = 2;

    public static bool IsOfferedFor(Package package) => package.Type is Course.TrialClass or Course.Planned;

    public override void Open(Doors doors) => doors.Api.Get("/api/parkour/parkour_info/", Who.Child, call => new JsonObject
    {
        ["game_stage"] = new JsonArray(Stage(ForEverybody, "口算乐园"), Stage(ForFinishing, "口算小达人")),
        ["parkour_user"] = new JsonObject
        {
            ["id"] = call.User,
            ["stages"] = HasFinished(call.User) ? new JsonArray(ForEverybody, ForFinishing) : new JsonArray(ForEverybody),
        },
    });

    private static JsonObject Stage(int index, string name) => new() { ["game_stage_index"] = index, ["name"] = name };

    /// <summary>Nobody hands the honour over, so it comes by itself on the day after the last lesson.</summary>
    private bool HasFinished(string user) => School.Area<Home>().PackagesOf(user).Where(IsOfferedFor).Any(package =>
    {
        var studied = School.Area<Study>().Of(user, package.Course.Id);
        var until = Math.Min(SchoolCalendar.DayStart(Now), Deadline(package));
        return package.Course.Lessons.All(lesson =>
            studied.GetValueOrDefault(lesson.World) is { IsLearned: true } study && study.ReportTime < until);
    });

    /// <summary>A trial class has none.</summary>
    private long Deadline(Package package) =>
        package.Type != Course.TrialClass && long.TryParse((string?)School.Courses.Words["FinishCXKTime"], out var seconds)
            ? SchoolCalendar.WeekStart(package.Since) + seconds
            : long.MaxValue;
}
