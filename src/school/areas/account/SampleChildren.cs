using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>
/// Children with the courses that an ordinary account does not have, so that every kind of class can be seen.
/// They are listed in "children.json"; whoever logs in with the phone number is that child.
/// </summary>
sealed class SampleChildren(SchoolServer school) : Area(school)
{
    private const int Day = SchoolCalendar.SecondsADay;
    private const int FirstMonthOfSchool = 9;
    private const int AgeInLowestGrade = 4;

    public override FormattableString[] Tables =>
    [
        $"""
        create table sample_classes (user_id text not null references users on delete cascade, type integer not null,
            days integer not null, primary key (user_id, type)) without rowid
        """,
    ];

    /// <summary>The kinds of class that a sample child has, and for how many days already; none for all other children.</summary>
    public List<(int Type, int Days)> ClassesOf(string user) =>
        Store.List($"select type, days from sample_classes where user_id = {user}", row => (row.GetInt32(0), row.GetInt32(1)));

    /// <summary>
    /// A birthday in spring that fits a sample child's grade in the school year that runs; 0 for all other children.
    /// </summary>
    public long BirthdayOf(string user, string grade)
    {
        var place = Array.IndexOf(Profiles.Grades, grade);
        if (place < 0 || ClassesOf(user).Count == 0)
            return 0;
        var today = School.Clock.Now;
        var schoolYear = today.Month >= FirstMonthOfSchool ? today.Year : today.Year - 1;
        return new DateTimeOffset(schoolYear - AgeInLowestGrade - place, 4, 15, 12, 0, 0, today.Offset).ToUnixTimeSeconds();
    }

    /// <summary>A new account for the sample child with this phone number; null for other numbers.</summary>
    public string? Make(string phone)
    {
        if (Find(phone) is not { } child)
            return null;
        var begin = Now - (int)child["days"]! * Day;
        var user = School.Area<Accounts>().Create(begin);
        School.Area<Accounts>().SetPhone(user, phone);
        foreach (var (field, value) in child["profile"]!.AsObject())
            School.Area<Profiles>().Set(user, field, (string)value!);
        Enrol(user, phone);
        if (child["course"] is { } chosen)
            School.Area<Preferences>().Keep(user, [("CurrentClassId", $"{chosen}")], Now);
        foreach (var (course, lessons) in child["studied"]!.AsObject())
            Study(user, School.Courses.Find(int.Parse(course))!, (int)lessons!, begin);
        HandIn(user, child, begin);
        if ((string?)child["invitedBy"] is { } friend)
            School.Area<Invitations>().Invite(School.Area<Accounts>().OfPhone(friend) ?? Make(friend)!, user);
        return user;
    }

    /// <summary>Gives an account the classes of the sample child with this phone number, if there is one.</summary>
    public void Enrol(string user, string phone)
    {
        if (Find(phone) is { } child)
            foreach (var type in child["classes"]!.AsArray())
                Store.Run($"insert or ignore into sample_classes values ({user}, {(int)type!}, {(int)child["days"]!})");
    }

    public static bool Owns(string phone) => Find(phone) != null;

    private static JsonNode? Find(string phone)
    {
        using var file = typeof(SampleChildren).Assembly.GetManifestResourceStream("children.json")!;
        return JsonNode.Parse(file)!.AsArray().FirstOrDefault(child => (string)child!["phone"]! == phone);
    }

    /// <summary>What a sample child has handed in on the days of its lessons. Its recordings are the model answers.</summary>
    private void HandIn(string user, JsonNode child, long begin)
    {
        foreach (var (course, lesson, at) in Listed("praised"))
            if ((string?)School.Courses.WorldOf(lesson)["model_voice"] is { } voice)
            {
                School.Area<Study>().NoteRecording(user, course, lesson.World, voice, at);
                School.Area<Praise>().Give(user, course, lesson.World, voice);
            }
        foreach (var (course, lesson, at) in Listed("homework"))
            School.Area<Study>().NotePhotos(user, course, lesson.World, "sample.jpg", at);

        IEnumerable<(int Course, Lesson Lesson, long At)> Listed(string kind) =>
            from entry in child[kind]?.AsArray() ?? []
            let course = School.Courses.Find((int)entry!["course"]!)!
            from lesson in course.Lessons
            where lesson.Number == (int)entry!["lesson"]!
            select (course.Id, lesson, begin + (lesson.Number - 1) * Day);
    }

    /// <summary>Studies the first lessons of a course, one a day, as the app would have kept it.</summary>
    private void Study(string user, Course course, int lessons, long begin)
    {
        var prefix = $"P{course.Player}";
        foreach (var (index, lesson) in course.Lessons.Take(lessons).Index())
        {
            var kept = new List<(string, string)>
            {
                ($"{prefix}.W{lesson.Number}.IsU", "1"),
                ($"{prefix}.W{lesson.Number}.Watched", "1"),
                ($"{prefix}.W{lesson.Number}.Completed", "1"),
                ($"{prefix}.W{course.Lessons.ElementAtOrDefault(index + 1)?.Number ?? lesson.Number + 1}.IsU", "1"),
            };
            foreach (var (part, most) in School.Courses.PartsOf(lesson))
            {
                var key = $"{prefix}.L{lesson.Number * 100 + part}";
                kept.AddRange([($"{key}.IsU", "1"), ($"{key}.Watched", "1")]);
                if (most > 0)
                    kept.AddRange([($"{key}.HS", $"{most}"), ($"{key}.SW", "31")]);
            }
            School.Area<Preferences>().Keep(user, kept, begin + index * Day);
        }
    }
}
