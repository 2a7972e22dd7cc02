using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>What a card says of a child and one of its lessons, from what the child has really done.</summary>
sealed class Cards(SchoolServer school) : Area(school)
{
    /// <summary>Behind a lesson's number: its challenges are meant.</summary>
    private const string ChallengeMark = "_M";

    /// <summary>Kinds of parts in the lessons' data.</summary>
    private const int Challenge = 1, Summary = 2;

    private static readonly (int Percent, string Name)[] ChallengeGrades = [(100, "完美通过挑战"), (80, "成功通过挑战"), (0, "通过挑战")];

    public override FormattableString[] Tables =>
    [
        $"""
        create table read_reports (user_id text not null references users on delete cascade, lessons_id integer not null,
            card text not null, primary key (user_id, lessons_id, card)) without rowid
        """,
    ];

    public override void Open(Doors doors)
    {
        doors.Account.Post("/report/report/getcard", Who.Named, Fetch);
        doors.Account.Post("/report/report/getreport", Who.Named, Report);
        doors.Api.Post("/api/lesson/get_ai_lesson_report/", Who.Child,
            call => Card(call.User, CourseOf(call), call.Need("world_num")));
        doors.Pages.Get("/data/card", Who.Named, ForPage);
    }

    /// <summary>A report is new until its page has fetched it after the lesson.</summary>
    public bool IsRead(string user, Course course, string card) =>
        Store.Has($"select 1 from read_reports where user_id = {user} and lessons_id = {course.Id} and card = {card}");

    private static int KindOf(JsonNode part) => (int)part["leveltype"]!;

    /// <summary>Apps name the class, or for an old package only the book of its grade.</summary>
    private Course CourseOf(Call call)
    {
        var (courses, book) = (School.Courses, call.Number("book_id"));
        return courses.All.FirstOrDefault(course => $"{course.Id}" == call.Text("new_lessons_id"))
            ?? courses.Find(book)
            ?? courses.All.FirstOrDefault(course => course.Type == Course.OldPackage && course.PriceId == book)
            ?? throw Refusal.Unknown("这门课程");
    }

    /// <summary>Only an old package shows its report from the card; a card for sharing or for homework is not read.</summary>
    private Answer Fetch(Call call)
    {
        var (course, number) = (CourseOf(call), call.Need("card_num"));
        var card = Card(call.User, course, number);
        if (call.Text("with_exercise") == "1" && course.Type == Course.OldPackage)
            NoteRead(call.User, course, number);
        return card;
    }

    private void NoteRead(string user, Course course, string card)
    {
        if (School.Area<Study>().Of(user, course.Id).GetValueOrDefault(LessonOf(course, card).World) is { IsLearned: true })
            Store.Run($"insert or ignore into read_reports values ({user}, {course.Id}, {card})");
    }

    private static Lesson LessonOf(Course course, string card) =>
        course.Everything.FirstOrDefault(lesson => card == $"{lesson.Number}" || card == $"{lesson.Number}{ChallengeMark}")
        ?? throw Refusal.Unknown("这节课");

    /// <summary>The goals of a lesson, and the skills that it trains.</summary>
    private Answer Report(Call call)
    {
        var (course, number) = (CourseOf(call), call.Number("world_num"));
        var lesson = course.Lessons.FirstOrDefault(lesson => lesson.Number == number) ?? throw Refusal.Unknown("这节课");
        NoteRead(call.User, course, $"{number}");
        var skills = (string?)School.Courses.WorldOf(lesson)["world"]?["siweidata"] ?? "";
        return new JsonObject
        {
            ["knowledgepoint"] = Named(School.Courses.GoalsOf(lesson)),
            ["siweinengli"] = Named(skills.Split(',', StringSplitOptions.RemoveEmptyEntries)),
        };

        static JsonArray Named(string[] names) => [.. names.Select(name => new JsonObject { ["name"] = name })];
    }

    /// <summary>Whoever has scanned a card sees what is printed on it, and no more.</summary>
    private Answer ForPage(Call call)
    {
        var course = School.Courses.Find(call.Number("lessonid")) ?? throw Refusal.Unknown("这门课程");
        var card = Card(call.User, course, call.Need("world_num"));
        return new JsonObject
        {
            ["name"] = (string)card["user_name"]! is { Length: > 0 } name ? name : "Zuzu",
            ["lesson"] = (string)card["world_name"]!,
            ["picture"] = School.Content + (string)card["card"]!["cardcontentimage"]!,
            ["goals"] = (string)card["card"]!["targetcontent"]!,
            ["abilities"] = ((string)card["siwei"]!).Replace(',', '、'),
            ["grade"] = (string)card["new_study_level"]!,
            ["score"] = $"{card["score"]} / {card["score_targer"]}",
        };
    }

    private JsonObject Card(string user, Course course, string number)
    {
        var isChallenge = number.EndsWith(ChallengeMark, StringComparison.Ordinal);
        var lesson = LessonOf(course, number);
        var (world, child) = (School.Courses.WorldOf(lesson), School.Area<Profiles>().Info(user));
        var parts = world["all_levels"]!.AsArray().OfType<JsonNode>()
            .Where(part => KindOf(part) == Challenge == isChallenge).ToList();
        var score = parts.Sum(part => Points(user, course, lesson, part));
        var target = Math.Max(1, parts.Sum(part => (int)part["scoretarget"]!));
        var (abilities, goals) = ((string?)world["world"]?["siweidata"] ?? "", string.Concat(School.Courses.GoalsOf(lesson)));
        return new JsonObject
        {
            ["user_name"] = (string)child["baby_name"]!,
            ["wx_img"] = (string)child["img"]!,
            ["study_lessons_array"] = (string)child["report_create"]!,
            ["do_exercise_array"] = (string)child["exercise_read"]!,
            ["stage"] = $"{course.Entry["stage"]}主线",
            ["world_name"] = School.Courses.NameOf(lesson),
            ["prefix"] = School.Content,
            ["card"] = new JsonObject { ["cardcontentimage"] = (string?)world["cardimage"], ["targetcontent"] = goals },
            ["siwei"] = abilities,
            ["thinking_list"] = new JsonArray([.. abilities.Split(',', StringSplitOptions.RemoveEmptyEntries)]),
            ["lecture_level_data"] = new JsonArray([.. parts.Select(part => new JsonObject
            {
                ["level_type"] = KindOf(part) == Summary ? "4" : "3",
                ["image"] = (string?)part["cover_image"],
                ["knowledge_goal"] = goals,
            })]),
            ["score"] = $"{score}",
            ["score_targer"] = $"{target}",
            ["new_study_level"] = (isChallenge ? ChallengeGrades : course.Grades)
                .First(grade => score * 100 >= grade.Percent * target).Name,
            // there are no other children to outdo
            ["siweiper"] = "",
            ["exercise"] = Homework(user, course, lesson, number),
        };
    }

    private int Points(string user, Course course, Lesson lesson, JsonNode part) => Math.Clamp(
        School.Area<Preferences>().Number(user, $"P{course.Player}.L{lesson.Number * 100 + (int)part["number"]! % 100}.HS"),
        0, (int)part["scoretarget"]!);

    private JsonObject Homework(string user, Course course, Lesson lesson, string card)
    {
        var studied = School.Area<Study>().Of(user, course.Id).GetValueOrDefault(lesson.World);
        return new()
        {
            ["id"] = $"{lesson.World}",
            ["reportread"] = IsRead(user, course, card) ? "1" : "0",
            ["exerciseupload"] = studied?.Photos.Length > 0 ? "1" : "0",
            ["number"] = Store.Number($"""
                select count(*) from studied where lessons_id = {course.Id} and world_id = {lesson.World} and photos <> ''
                """),
        };
    }
}
