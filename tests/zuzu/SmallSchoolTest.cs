using System.Diagnostics;
using Tests.School;
using Zuzu;

namespace Tests.Zuzu;

/// <summary>An app without any scene, and a small school that it talks to: for what happens behind the pages.</summary>
[Collection("stage")]
public abstract class SmallSchoolTest : SchoolTest
{
    private readonly string folder = Directory.CreateTempSubdirectory("zuzu").FullName;

    protected ZuzuApp App { get; private set; } = null!;

    /// <summary>Errors that steps and replies ended with; a test that expects some takes them out.</summary>
    protected List<Exception> Errors { get; } = [];

    protected string DataFolder => Path.Combine(folder, "data");

    /// <summary>What ships with the app: nothing.</summary>
    protected string Bundle => Directory.CreateDirectory(Path.Combine(folder, "shipped", "base")).FullName;

    public override async Task InitializeAsync()
    {
        await base.InitializeAsync();
        StartApp();
    }

    public override async Task DisposeAsync()
    {
        App.Dispose();
        Directory.Delete(folder, recursive: true);
        await base.DisposeAsync();
        Assert.Empty(Errors);
    }

    /// <summary>Starts the app as after a launch, with what is on the disk.</summary>
    /// <param name="stopped">The one before was cut off and could not save anything.</param>
    protected void StartApp(bool stopped = false)
    {
        if (!stopped)
            App?.Dispose();
        Statics.Reset();
        App = new ZuzuApp(Settings);
        App.Engine.Library.Add(Templates.Shelf);
    }

    /// <summary>A new device: nothing is left of the one before.</summary>
    protected void StartOnNewDevice()
    {
        App.Dispose();
        Directory.Delete(DataFolder, recursive: true);
        StartApp();
    }

    protected virtual AppSettings Settings => new()
    {
        DataFolder = DataFolder,
        ShippedBundle = Bundle,
        Servers = new(School.Account, School.Api, School.Content, School.Pages),
        ApiKey = "the key",
        DeletionSalt = "salt",
        OnError = (error, _) => Errors.Add(error),
    };

    /// <summary>Lets the app run until something has happened.</summary>
    protected void Until(Func<bool> happened)
    {
        var patience = Stopwatch.StartNew();
        while (!happened())
        {
            Assert.True(patience.Elapsed < TimeSpan.FromSeconds(20), "it did not happen");
            App.Engine.Frame();
            if (App.Engine.Busy)
                Thread.Sleep(1);
        }
    }

    /// <summary>Lets the app run until nothing is under way any more.</summary>
    protected void Settle()
    {
        var quiet = 0;
        Until(() => (quiet = App.Engine.Busy ? 0 : quiet + 1) > 5);
    }

    /// <summary>Signs the app's child up, without a name, and has its store filled.</summary>
    protected async Task<Child> Join()
    {
        var child = await SignUp(DataManager.Instance.idfa);
        Become(child);
        Assert.True(Hear<bool>(PreferencesFactory.DownLoadData));
        return child;
    }

    /// <summary>A child that can log in, and so come back.</summary>
    protected static void Become(Child child)
    {
        Global.userInfo.UID = child.Id;
        Global.userInfo.ParkourToken = child.Token;
        Global.userInfo.IsRegister = true;
    }

    /// <summary>Waits for the one answer of a call.</summary>
    protected T Hear<T>(Action<Action<T>> call)
    {
        var answers = new List<T>();
        call(answers.Add);
        Until(() => answers.Count > 0);
        Settle();
        return Assert.Single(answers);
    }
}
