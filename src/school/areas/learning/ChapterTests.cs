using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>How a child did in the test of a chapter, by its answers log.</summary>
sealed class ChapterTests(SchoolServer school) : Area(school)
{
    private static readonly (int Percent, string Name)[] Grades = [(95, "非常优秀"), (80, "优秀"), (60, "良好"), (0, "继续努力")];

    public override void Open(Doors doors) => doors.Api.Post("/api/lesson/chapter_review_result/", Who.Child, Result);

    private Answer Result(Call call)
    {
        var course = School.Courses.Find(call.Number("newlessons_id")) ?? throw Refusal.Unknown("这门课程");
        var test = course.Tests.FirstOrDefault(test => test.World == call.Number("worlddata_id")) ?? throw Refusal.Unknown("这次测评");
        var parts = School.Courses.PartsOf(test).Select(part => part.Part).ToList();
        var attempts = Attempt.In(School.Area<Records>().AnswersOf(call.User), parts.ConvertAll(InLog)).ToList();
        List<Attempt> shown = attempts.Count > 1 ? [attempts[0], attempts[^1]] : attempts;
        return new JsonObject
        {
            ["results"] = new JsonArray([.. shown.Select(Figures)]),
            ["best_result"] = attempts.Count == 0 ? [] : Best(call.User, course, test, attempts),
            ["chapter_review_data"] = new JsonArray([.. parts.Select(Question)]),
        };

        string InLog(int part) => $"{course.Id}*{test.Number * 100 + part}";

        JsonObject Question(int part)
        {
            var record = School.Courses.PartOf(test, part);
            return new()
            {
                ["title_name"] = (string?)record["name"],
                ["title_number"] = $"{part}",
                ["knowledge"] = (string?)record["knowledge"],
                ["related_courses_new"] = (string?)record["related_courses"],
                ["result"] = new JsonArray([.. shown.Select(attempt => attempt.HasMissed(InLog(part)) ? "错误" : "")]),
            };
        }
    }

    private JsonObject Best(string user, Course course, Lesson test, List<Attempt> attempts)
    {
        var best = attempts.MinBy(attempt => (attempt.Wrong, attempt.Seconds))!;
        var parts = School.Courses.PartsOf(test).ToList();
        var result = Figures(best);
        result["nl_get"] = parts.Sum(part => Math.Clamp(Points(part.Part), 0, part.Most));
        result["nl_all"] = parts.Sum(part => part.Most);
        result["result_state"] = Grades.First(grade => (best.Total - best.Wrong) * 100 >= grade.Percent * best.Total).Name;
        return result;

        int Points(int part) => School.Area<Preferences>().Number(user, $"P{course.Player}.L{test.Number * 100 + part}.HS");
    }

    private static JsonObject Figures(Attempt attempt) =>
        new() { ["total"] = attempt.Total, ["wrong"] = attempt.Wrong, ["time"] = attempt.Seconds };
}
