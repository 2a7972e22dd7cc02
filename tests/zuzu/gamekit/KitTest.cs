using Stage;
using Tests.Stage;
using Workshop;
using Zuzu;

namespace Tests.Zuzu.GameKit;

/// <summary>A fresh app with a child in its first lessons; no page is open and no server is asked.</summary>
[Collection("stage")]
public abstract class KitTest : IDisposable
{
    private static readonly Publisher publisher = new(Publisher.Home);

    private const string Nowhere = "http://127.0.0.1:1";
    private readonly string home = Directory.CreateTempSubdirectory("zuzu").FullName;
    private readonly List<Exception> errors = [];
    private ZuzuApp app = null!;

    /// <summary>What the clocks say; a Monday at first.</summary>
    protected DateTimeOffset Now { get; set; } = global::School.SchoolClock.QuietMorning;

    protected KitTest()
    {
        Start();
        ZuzuApp.Preferences.Set("UID", "7");
        Global.userInfo.CurrentClassId = 57;
    }

    /// <summary>Starts the app, as after a launch if it ran before.</summary>
    /// <param name="stopped">The one before was cut off and could not save anything.</param>
    protected void Start(bool stopped = false)
    {
        if (!stopped)
            app?.Dispose();
        Statics.Reset();
        app = new ZuzuApp(new AppSettings
        {
            DataFolder = home,
            ShippedBundle = Directory.CreateDirectory(Path.Combine(home, "bundle")).FullName,
            Servers = new ServerOrigins(Nowhere, Nowhere, Nowhere, Nowhere),
            Now = () => Now,
            PublisherKey = publisher.PublicKey,
            OnError = (error, _) => errors.Add(error),
        });
        app.Engine.Library.Add(new TextShelf(("scenes/loading.xml", "<Scene name=\"loading\"/>")));
        app.Engine.Library.Add(Templates.Shelf);
    }

    /// <summary>A scene file as the workshop hands it on.</summary>
    protected static string Signed(string scene) => SceneStep.SignScripts(scene, publisher);

    protected static GameManager Game => GameManager.Instance ?? Begin();

    /// <summary>A part of a lesson as the server describes it.</summary>
    protected static string Part(int number, int leveltype = 0, int scoretarget = 3) =>
        $$"""{"number":{{number}},"leveltype":{{leveltype}},"scoretarget":{{scoretarget}},"firstscenename":"Scene{{number}}"}""";

    protected static WorldInfo Lesson(int number, params string[] parts) => new(JsonData.Parse(
        $$"""{"id":{{number + 1000}},"number":{{number}},"price_id":1,"storyname":"Lesson {{number}}","all_levels":[{{string.Join(',', parts)}}]}""")!);

    /// <summary>Opens a lesson without a part: the child stands in its list of parts.</summary>
    protected static CustomWorld Open(WorldInfo lesson)
    {
        _ = Game;
        DataManager.Instance.InitGameData(lesson.worldNum, lesson, Global.userInfo.CurrentClassId, isComplete: true, classtype: 0);
        return (CustomWorld)Game.Worlds.Selected!;
    }

    protected static CustomLevel PartOf(CustomWorld lesson, int number) => (CustomLevel)lesson.Levels!.GetItem(number)!;

    /// <summary>Gives a part a best score, as its settlement does.</summary>
    protected static void Solve(CustomLevel part)
    {
        part.Watched = true;
        part.Score = part.scoretarget;
        part.UpdatePreferences();
    }

    protected void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            app.Engine.Frame();
    }

    public virtual void Dispose()
    {
        app.Dispose();
        Directory.Delete(home, recursive: true);
        Assert.Empty(errors);
        GC.SuppressFinalize(this);
    }

    private static GameManager Begin()
    {
        Engine.Current.Library.Template("GameScope_New").Copy();
        return GameManager.Instance!;
    }
}
