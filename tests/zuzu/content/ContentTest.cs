using School;
using Stage;
using Tests.Workshop;
using Workshop;
using Zuzu;

namespace Tests.Zuzu;

/// <summary>An app with a school of its own, which serves what the workshop made of two small lessons.</summary>
[Collection("stage")]
public abstract class ContentTest : IAsyncLifetime
{
    private readonly string home = Directory.CreateTempSubdirectory("content").FullName;
    private readonly List<float> progress = [];

    protected SchoolServer School { get; private set; } = null!;
    protected ZuzuApp App { get; private set; } = null!;
    protected Hand Hand { get; private set; } = null!;

    /// <summary>Errors that ended a step; a test that expects some takes them out.</summary>
    protected List<Exception> Errors { get; } = [];

    /// <summary>What the start page has heard of the bundles of the start.</summary>
    protected IReadOnlyList<float> Progress => progress;

    protected string Data => Path.Combine(home, "data");

    /// <summary>The files of the app, without those of other rooms.</summary>
    protected IEnumerable<string> Cached => Directory.EnumerateFiles(Data, "*", SearchOption.AllDirectories)
        .Select(file => Path.GetRelativePath(Data, file)).Where(file => file.Contains("versions")).Order();

    public async Task InitializeAsync()
    {
        Write("content/courses/course.xml", CoursesStepTest.Course);
        foreach (var list in new[] { "bundles.xml", "words.txt" })
            Write($"content/{list}", File.ReadAllText(Path.Combine(BuiltSchool.Content(), list)));
        Write("base/texts/luadata_public/NimboData", "return 1");
        Write("base/tables/Some.csv", "#Id,Name\n1,a\n2,b\n");
        foreach (var scene in new[] { "One_A", "One_B", "Two_A", "Two_End", "MainPage", "MonsterHouse" })
            Write($"base/scenes/{scene}.xml", $"<Scene name=\"{scene}\"><Object name=\"In {scene}\"/></Scene>");
        Write("base/scenes/loading.xml", File.ReadAllText(Path.Combine(BuiltSchool.Content(), "scenes/loading.xml")));
        foreach (var template in Directory.GetFiles(Path.Combine(BuiltSchool.Content(), "templates"), "*.xml", SearchOption.AllDirectories))
            Write($"base/templates/{Path.GetRelativePath(Path.Combine(BuiltSchool.Content(), "templates"), template)}", File.ReadAllText(template));
        Build();
        School = await SchoolServer.Start(new SchoolOptions
        {
            DataFolder = Path.Combine(home, "school"),
            ContentFolder = Path.Combine(home, "build/school"),
            Log = static _ => { },
        });
        Start();
    }

    public async Task DisposeAsync()
    {
        App.Dispose();
        await School.DisposeAsync();
        Directory.Delete(home, recursive: true);
        Assert.Empty(Errors);
    }

    /// <summary>Ends the app, if it runs, and starts it again; what it stored is still there.</summary>
    protected void Start()
    {
        App?.Dispose();
        Statics.Reset();
        progress.Clear();
        App = new ZuzuApp(new AppSettings
        {
            DataFolder = Data,
            ShippedBundle = Path.Combine(home, "build/shipped/base"),
            Servers = new(School.Account, School.Api, School.Content, School.Pages),
            PublisherKey = File.ReadAllText(Path.Combine(home, "build/publisher.pem")),
            OnError = (error, _) => Errors.Add(error),
        });
        Hand = new Hand(App.Engine);
        Hand.Frame();
        Nimbo_Messager.Instance.AddListener<GameManagerLoadMessage>(message =>
        {
            progress.Add(((GameManagerLoadMessage)message).Progress);
            return true;
        });
    }

    /// <summary>Opens the configuration that the school announces, as the start page does.</summary>
    protected void OpenConfiguration()
    {
        CsvMgr.Instance.Init((string)BuiltSchool.Json(Path.Combine(home, "build"), "words.json")["ConfigVersions"]!);
        Hand.Wait(0.5);
    }

    /// <summary>The record of a lesson, as the app gets it.</summary>
    protected WorldInfo Lesson(int id) =>
        new(JsonData.Parse(BuiltSchool.Worlds(Path.Combine(home, "build")).First(world => (int)world!["id"]! == id)!.ToJsonString())!);

    /// <summary>Has the workshop build what was written.</summary>
    protected void Build()
    {
        var log = new StringWriter();
        using var publisher = new Publisher(Path.Combine(home, "keys"));
        var step = new CoursesStep(new(Path.Combine(home, "content")), Path.Combine(home, "base"), Path.Combine(home, "build"), publisher, log);
        Assert.True(step.Build(), log.ToString());
    }

    protected void Write(string path, string text)
    {
        var file = Path.Combine(home, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    protected string Served(string path) => Path.Combine(home, "build/school", path);
}
