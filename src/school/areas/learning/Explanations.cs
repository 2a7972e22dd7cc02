using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>
/// What there is to listen to after a lesson: how the mascot explains it, and the child's own recordings. Nobody else's.
/// </summary>
sealed class Explanations(SchoolServer school) : Area(school)
{
    public override void Open(Doors doors) => doors.Pages.Get("/data/explanations", Who.Named, ForPage);

    private Answer ForPage(Call call)
    {
        var number = call.Number("world_num");
        var course = School.Courses.Find(call.Number("price_id")) ?? throw Refusal.Unknown("这门课程");
        var asked = course.Lessons.FirstOrDefault(lesson => lesson.Number == number) ?? throw Refusal.Unknown("这节课");
        var (world, studied) = (School.Courses.WorldOf(asked), School.Area<Study>().Of(call.User, course.Id));
        var own = (
            from lesson in course.Lessons
            let voice = studied.GetValueOrDefault(lesson.World)?.Voice ?? ""
            where voice != ""
            orderby lesson != asked
            select Recording(lesson, voice)).ToArray();
        return new JsonObject
        {
            ["question"] = (string?)world["tea_question"],
            ["picture"] = School.Content + (string?)world["tea_image"],
            ["answer"] = (string?)world["model_answer"],
            ["voice"] = School.Content + (string?)world["model_voice"],
            ["has_own"] = own.Length > 0,
            ["own"] = new JsonArray(own),
        };
    }

    private JsonNode Recording(Lesson lesson, string voice) => new JsonObject
    {
        ["lesson"] = School.Courses.NameOf(lesson),
        ["picture"] = School.Content + (string?)School.Courses.WorldOf(lesson)["cover_image"],
        ["voice"] = School.Content + voice,
    };
}
