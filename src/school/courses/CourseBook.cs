using System.Text.Json.Nodes;

namespace School;

/// <summary>The courses, lessons and words that the workshop has built.</summary>
sealed class CourseBook(string folder)
{
    private readonly BuiltJson courses = new(Path.Combine(folder, "courses.json"));
    private readonly BuiltJson words = new(Path.Combine(folder, "words.json"));
    private int edition;
    private Course[] all = [];
    private Dictionary<int, JsonObject> worlds = [];

    public string WorldDataVersion => (string)courses.Value["world_data_version"]!;

    public JsonObject Words => words.Value;

    public Course[] All
    {
        get
        {
            var read = courses.Value["courses"]!.AsArray();
            if (edition != courses.Edition)
            {
                all = [.. read.Select(course => Read(course!.AsObject()))];
                worlds = ReadWorlds();
                edition = courses.Edition;
            }
            return all;
        }
    }

    public Course? Find(long id) => All.FirstOrDefault(course => course.Id == id);

    /// <summary>All that the app is told of a lesson.</summary>
    public JsonObject WorldOf(Lesson lesson) => worlds[lesson.World];

    public string NameOf(Lesson lesson) => (string)worlds[lesson.World]["name"]!;

    /// <summary>What a child can do after a lesson, a sentence each.</summary>
    public string[] GoalsOf(Lesson lesson) =>
        ((string?)worlds[lesson.World]["cards"]?["targetcontent"] ?? "").Split(["<p>", "</p>"], StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The parts of a lesson, and the most points that each gives.</summary>
    public IEnumerable<(int Part, int Most)> PartsOf(Lesson lesson) =>
        worlds[lesson.World]["all_levels"]!.AsArray().Select(part => ((int)part!["number"]! % 100, (int)part["scoretarget"]!));

    /// <summary>The part is played from the monster house; its lesson is studied without it.</summary>
    public bool IsFight(Lesson lesson, int part) => (int?)PartOf(lesson, part)["leveltype"] == 1;

    /// <summary>All that the app is told of a part.</summary>
    public JsonNode PartOf(Lesson lesson, int part) =>
        worlds[lesson.World]["all_levels"]!.AsArray().First(record => (int)record!["number"]! % 100 == part)!;

    private static Course Read(JsonObject course) => new(
        course["entry"]!.AsObject(),
        course["opening"]!.AsObject(),
        ReadLessons(course["lessons"]),
        (bool)course["sample"]!)
    {
        Challenges = ReadLessons(course["challenges"]),
        Tests = ReadLessons(course["tests"]),
    };

    private static Lesson[] ReadLessons(JsonNode? list) =>
        [.. (list?.AsArray() ?? []).Select(lesson => new Lesson((int)lesson!["id"]!, (int)lesson["number"]!))];

    private Dictionary<int, JsonObject> ReadWorlds() =>
        new BuiltJson(Path.Combine(folder, "pictures", WorldDataVersion.TrimStart('/'))).Value["data"]!.AsArray()
            .ToDictionary(world => (int)world!["id"]!, world => world!.AsObject());
}
