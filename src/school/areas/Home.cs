/*
 * Builds the one large answer behind the home page. PackagesOf first stores the courses that the
 * account is due and reads back all it owns; Reply sorts these by type into the lists of the
 * answer. Package describes one owned course, with its dates from Term and its weeks from
 * Schedule, which draws on the Study and Energy areas for progress. The JSON kept in the courses
 * is shared, so it is cloned before it is changed or placed into an answer.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>The home page: the courses that there are and those that the child owns.</summary>
sealed class Home(SchoolServer school) : Area(school)
{
    private const int Day = 86400;
    private const int Year = 365 * Day;
    private const int LessonsPerWeek = 2;

    /// <summary>The number of the trial class; it has no end and a card of its own for the teacher.</summary>
    private const int Trial = 13;

    /// <summary>
    /// The type belongs to the key, so a child can own one course twice, as -1 and as -2.
    /// </summary>
    public override FormattableString[] Tables =>
    [
        $"""
        create table packages (user_id text not null references users on delete cascade, lessons_id integer not null, type integer not null,
            since integer not null, primary key (user_id, lessons_id, type)) without rowid
        """,
    ];

    public override void Open(Doors doors) => doors.Api.Post("/api/home_page/", Who.Child, Reply);

    private Answer Reply(Call call)
    {
        // This also writes to the packages table, so a new account already has its courses in the
        // answer to its first visit.
        var packages = PackagesOf(call.User);
        var old = packages.Where(package => package.Type == Course.OldPackage).Select(package => OldPackage(package.Course)).ToArray();
        var system = packages.Where(package => package.Type is 0 or 1).Select(package => Package(call.User, package)).ToArray();
        var ai = packages.Where(package => package.Type < 0).Select(package => Package(call.User, package)).ToArray();
        var free = packages.FirstOrDefault(package => package.Type == Course.FreeCourse);
        // Among the courses, a sample appears just for a child that owns it as something other
        // than the free course. A JSON node can have only one parent, hence the clones.
        var home = new JsonObject
        {
            ["course_info"] = new JsonArray([.. School.Courses.All
                .Where(course => !course.Sample || packages.Any(package => package.Course == course && package.Type != Course.FreeCourse))
                .Select(course => course.Entry.DeepClone())]),
            ["old_vip_info"] = ListOrEmpty(old),
            ["new_vip_info"] = ListOrEmpty(system),
            ["ai_vip_info"] = new JsonArray(ai),
            ["free_course"] = free?.Course.Info.DeepClone(),
            ["user_info"] = School.Area<Accounts>().Info(call.User),
            ["sunflower_package"] = "",
            ["learn_pace_setting"] = "",
            ["buy_recommend"] = "",
            ["user_type"] = 1,
            ["current_time"] = School.Clock.Seconds.ToString(CultureInfo.InvariantCulture),
        };
        // Counts the finished weeks over all classes of negative type, reading them back from the
        // JSON built above. With none finished the field is left out of the answer.
        if (ai.SelectMany(package => package["each_info"]!["class_schedule"]!["schedule"]!.AsArray()).Count(week => (bool)week!["is_finish"]!) is > 0 and var weeks)
            home["small_red_flower"] = new JsonObject { ["is_finish"] = weeks, ["small_red_flower"] = weeks };
        return home;
    }

    /// <summary>From its first visit on an account owns every ordinary course; sample children own what is theirs.</summary>
    private Package[] PackagesOf(string user)
    {
        var samples = School.Area<SampleChildren>().ClassesOf(user);
        // A child without sample classes gets the ordinary courses as of now. One with them gets
        // the ordinary courses only through a sample of type 1, dated back by that sample's days.
        var due = samples.Count == 0
            ? Ordinary(0)
            : samples.SelectMany(sample => sample.Type == 1 ? Ordinary(sample.Days) : Sample(sample.Type, sample.Days));
        // Runs on each visit, so courses added to the school later reach old accounts too. Rows
        // that exist are ignored, which keeps their first date and with it the schedule of the
        // class.
        foreach (var (course, type, since) in due)
            Store.Run($"insert or ignore into packages values ({user}, {course.Id}, {type}, {since})");
        // A row whose course the school no longer has is left out of the answer but stays in the
        // table.
        var owned = Store.List($"select lessons_id, type, since from packages where user_id = {user}",
            row => (Course: School.Courses.Find(row.GetInt32(0)), Type: row.GetInt32(1), Since: row.GetInt64(2)));
        // Follows the school's order of courses; for the same course the higher type comes first,
        // so -1 stands before -2.
        return
        [
            .. from package in owned
               where package.Course != null
               orderby Array.IndexOf(School.Courses.All, package.Course), package.Type descending
               select new Package(package.Course, package.Type, package.Since),
        ];
    }

    private IEnumerable<Package> Ordinary(int days) =>
        School.Courses.All.Where(course => !course.Sample).Select(course => new Package(course, course.Type, Ago(days)));

    /// <summary>A class of type -2 teaches the course of type -1 once more.</summary>
    private IEnumerable<Package> Sample(int type, int days) =>
        School.Courses.All.Where(course => course.Sample && course.Type == (type == -2 ? -1 : type)).Select(course => new Package(course, type, Ago(days)));

    /// <summary>
    /// Three days, for example, give a moment 259200 seconds before now.
    /// </summary>
    private long Ago(int days) => School.Clock.Seconds - days * Day;

    /// <summary>
    /// An empty list is sent as "" and not as an empty array; ai_vip_info does not pass through
    /// here and stays an array.
    /// </summary>
    private static JsonNode ListOrEmpty(JsonNode[] packages) => packages.Length == 0 ? JsonValue.Create("") : new JsonArray(packages);

    private static JsonObject OldPackage(Course course)
    {
        // The clone takes the extra field, so that the course's own Info stays as it was for other
        // requests.
        var package = course.Info.DeepClone().AsObject();
        package["wechatcfg_id"] = "1";
        return package;
    }

    private JsonObject Package(string user, Package package)
    {
        var course = package.Course;
        var info = course.Info.DeepClone().AsObject();
        // The owned type replaces the course's own, since a class of type -2 is built from a
        // course of type -1.
        info["type"] = package.Type;
        info["zhang_jie_count"] = info["zhangjie_info"]!.AsArray().Count;
        info["zx_order_count"] = course.Lessons.Length;
        return new JsonObject
        {
            ["each"] = (int)course.Entry["id"]!,
            ["course"] = course.Id,
            ["type"] = package.Type,
            ["learning_mode"] = "1",
            // only what a child was given is announced, not what everybody has
            ["switch"] = course.Sample ? 1 : 0,
            ["create_time"] = package.Since.ToString(CultureInfo.InvariantCulture),
            ["wechat"] = "1",
            ["wechat_switch"] = course.Sample ? "0" : "1",
            ["is_unlock_gsw"] = false,
            ["finish_class_award"] = "0",
            ["finish_class_award_stage"] = null,
            ["each_info"] = new JsonObject
            {
                ["name"] = (string)info["name"]!,
                ["newlessons_id"] = course.Id,
                ["version_min"] = (string)course.Entry["version_min"]!,
                ["ai_lessons"] = course.Entry["ai_lessons"]!.DeepClone(),
                ["lessons_info"] = info,
                ["systerm_info"] = Term(package),
                ["learn_control_info"] = course.Opening.DeepClone(),
                ["class_schedule"] = Schedule(user, package),
            },
        };
    }

    private static JsonObject Term(Package package)
    {
        // The dates count from the start of the day on which the package began: the class ends 365
        // days later, and wechat_time is 30 days after the start.
        var start = SchoolClock.DayStart(package.Since);
        return new JsonObject
        {
            ["id"] = package.Type == 0 ? Trial : package.Course.Id,
            ["class_time"] = start,
            ["session_time"] = start + Year,
            ["classes_time"] = start,
            ["endclass_time"] = start + Year,
            ["wechat_time"] = start + 30 * Day,
        };
    }

    /// <summary>The weeks of a class that opens so many lessons a week; other classes have none.</summary>
    private JsonObject Schedule(string user, Package package)
    {
        var course = package.Course;
        // Only types -1 and -2 open week by week; for the others the schedule is empty and
        // open_time is 0.
        var planned = package.Type is -1 or -2;
        var first = SchoolClock.WeekStart(package.Since);
        // Read once for the whole course and looked up by each lesson's World in Week and Row.
        var studied = School.Area<Study>().Of(user, course.Id);
        // Five lessons make three weeks, the last with a single lesson. They begin at first, first
        // + 604800 and first + 1209600.
        var weeks = planned ? course.Lessons.Chunk(LessonsPerWeek).Select((lessons, week) => Week(first + week * 7 * Day, lessons)) : [];
        return new JsonObject
        {
            ["is_active"] = planned,
            ["learning_mode"] = "1",
            ["new_lessons"] = course.Id,
            ["new_lessons_id"] = course.Id,
            ["start_time"] = first,
            ["open_time"] = planned ? first : 0,
            ["time_updated"] = package.Since,
            ["open_per_week"] = LessonsPerWeek,
            ["open_per_day"] = 1,
            ["schedule"] = new JsonArray([.. weeks]),
        };

        // The end is the week's last second, 604799 after its start, so that it does not overlap
        // the next. A lesson without a study entry keeps the week unfinished.
        JsonObject Week(long start, Lesson[] lessons)
        {
            var finished = lessons.All(lesson => studied.TryGetValue(lesson.World, out var done) && done.IsLearned);
            return new JsonObject
            {
                ["week_start"] = start,
                ["week_end"] = start + 7 * Day - 1,
                ["is_finish"] = finished,
                ["has_small_red_flower"] = finished,
                ["gsw_data_info"] = "",
                ["lessons"] = new JsonArray([.. lessons.Select(Row)]),
            };
        }

        JsonObject Row(Lesson lesson)
        {
            // A lesson that the child has not touched has no entry; a new Studied takes its place,
            // so the fields below need no null checks.
            var done = studied.GetValueOrDefault(lesson.World) ?? new Studied(course.Id, lesson.World);
            var energy = School.Area<Energy>();
            // The kinds 6 and 7 have to match those under which Energy rewards a shared card, or
            // the app would offer a card as unshared that was already rewarded.
            return new JsonObject
            {
                ["lesson_index"] = lesson.Number,
                ["name"] = School.Courses.NameOf(lesson),
                ["world_data"] = lesson.World,
                ["is_learned"] = done.IsLearned,
                ["is_speak"] = done.Voice != "",
                ["is_exercise"] = done.Photos != "",
                ["report_read"] = done.IsLearned,
                ["is_shared_1"] = energy.HasEarned(user, Energy.CardShare(course.Id, lesson.Number, 6)),
                ["is_shared_2"] = energy.HasEarned(user, Energy.CardShare(course.Id, lesson.Number, 7)),
            };
        }
    }
}
