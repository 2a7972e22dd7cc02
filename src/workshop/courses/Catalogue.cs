namespace Workshop;

/// <summary>The courses in the shape in which the school server hands them on; see docs/courses.md.</summary>
static class Catalogue
{
    public static object Of(IEnumerable<Course> courses, Media media, string worldData) => new
    {
        world_data_version = worldData,
        courses = courses.Select((course, index) => new
        {
            sample = course.IsSample,
            entry = Entry(course, index + 1, media),
            opening = new
            {
                // a lesson without a row is open, and its card names no time
                control_info = course.Lessons.Index().Where(row => row.Item.Opens > 1).Select(row => new
                {
                    type = "学课",
                    value = $"{row.Index + 1}",
                    number = $"{row.Item.Opens}"
                })
            },
            lessons = Numbered(course, LessonKind.Lesson),
            challenges = Numbered(course, LessonKind.Challenge),
            tests = Numbered(course, LessonKind.Test)
        })
    };

    static object Numbered(Course course, LessonKind kind) =>
        course.OfKind(kind).Select(lesson => new { id = lesson.Id, number = course.NumberOf(lesson) });

    // the doors of an old package lead to the fights of its own lessons
    static string Doors(Course course) => course.Type == Course.OldPackage
        ? string.Join(',', course.Lessons.Where(lesson => lesson.Parts.Any(part => part.IsFight)).Select(lesson => $"M{lesson.Id}"))
        : Ids(course.OfKind(LessonKind.Challenge));

    static object Entry(Course course, int place, Media media) => new
    {
        id = course.Id + 1000,
        name = course.Name,
        type = course.Type,
        stage = course.Stage,
        stage_name = course.Stage,
        state = "开售中",
        hidden = "0",
        package_name = PackageName(course),
        version_min = course.Type == Course.OldPackage ? "" : "3.00.00",
        newlessons_id = course.Id,
        ai_lessons = new { id = course.Id, name = course.Name, operate_type = "" },
        lessons_info = LessonsInfo(course, place, media)
    };

    static object LessonsInfo(Course course, int place, Media media)
    {
        var picture = media.Picture(course.Picture);
        var name = media.Name(course);
        return new
        {
            id = course.Id,
            type = course.Type,
            name = course.Name,
            light_lesson_name = course.Name,
            price_id = course.PriceId,
            package_name = PackageName(course),
            weight = place,
            free_number = 0,
            image = picture,
            name_image = name,
            describe = course.About,
            old_image = picture,
            old_name_image = name,
            old_describe = course.About,
            light_lesson_image = name,
            light_lesson_describe = course.About,
            zx_order = Ids(course.Lessons),
            gsw_order = Doors(course),
            review = Ids(course.OfKind(LessonKind.Test)),
            zhangjie_info = course.Chapters.Select((chapter, index) => new
            {
                id = course.Id * 100 + index + 1,
                name = chapter.Name,
                worldids = Ids(chapter.Lessons),
                image = media.Picture(chapter.Picture),
                dec = chapter.About,
                thinking = chapter.Points
            })
        };
    }

    // only old packages are known by a name
    static string PackageName(Course course) => course.Type == Course.OldPackage ? $"package{course.Id}" : "";

    static string Ids(IEnumerable<Lesson> lessons) => string.Join(',', lessons.Select(lesson => lesson.Id));
}
