using System.Runtime.InteropServices;
using Stage;
using Start;
using Zuzu;

if (args.Contains("--help"))
{
    Console.WriteLine(Wishes.Help);
    return 0;
}
var wishes = new Wishes();
try
{
    if (args is ["--check", var content])
        return CheckContent.Run(content, Console.Out) ? 0 : 1;
    wishes.Read(args);
    return wishes.Steps.Count > 0 ? Show(wishes) : Play(wishes);
}
catch (WishException mistake)
{
    Console.Error.WriteLine($"{mistake.Message}\n./run --help explains all options.");
    return 2;
}
catch (FolderException problem)
{
    Console.Error.WriteLine(problem.Message);
    if (wishes.Steps.Count == 0)
        Excuse(problem);
    return 1;
}
catch (Exception problem) when (problem is StuckException or SceneFileException or IOException or InvalidDataException or PlatformNotSupportedException)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}

static int Play(Wishes wishes)
{
    // in place until all is saved: who ends a session often says so twice
    using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
    using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
    using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Quit);
    var home = wishes.DataFolder ?? OwnFolder(Environment.SpecialFolder.LocalApplicationData);
    using var held = new DataFolder(home);
    var now = wishes.StartClock();
    var elsewhere = OtherServers.Settings(home, now);
    var opening = Task.Run(() => elsewhere != null ? null
        : LocalSchool.Open(Built.Find(), home, now, Log.Print, AppStart.ShowMessage, pagesPort: LocalSchool.UsualPort));
    using var display = OpenWindow();
    using var school = opening.GetAwaiter().GetResult();
    var settings = elsewhere ?? school!.Settings;
    var mixer = new Mixer();
    using var sound = new AudioOutput(mixer);
    settings = settings with { PicturesFolder = OwnFolder(Environment.SpecialFolder.MyPictures) };
    var sharing = new DesktopSharing(display, settings.PicturesFolder);
    using var browser = Browsers.Find();
    using var cameras = new SystemCameras();
    settings = WithDevices(wishes.Apply(settings), cameras) with { Mixer = mixer, Display = display, Sharing = sharing, Browser = browser };
    using var app = AppStart.Open(settings, wishes.Scene);
    new Projector(app.Engine, display) { Sound = sound }.Run();
    return 0;
}

static int Show(Wishes wishes)
{
    var errors = 0;
    using var browser = Browsers.Find();
    using var cameras = new SystemCameras();
    using var held = wishes.DataFolder is { } home ? new DataFolder(home) : null;
    using var visit = new Visit(new VisitPlan
    {
        Scene = wishes.Scene,
        Shape = wishes.Shape,
        Settings = settings => wishes.Apply(wishes.Window ? WithDevices(settings, cameras) : settings) with { Browser = browser },
        DataFolder = wishes.DataFolder,
        Begin = wishes.Date ?? DateTimeOffset.Now,
        OpenDisplay = wishes.Window ? OpenWindow : () => new HeadlessDisplay(wishes.Size.Width, wishes.Size.Height),
        Log = Console.WriteLine,
        OnError = (error, where) =>
        {
            errors++;
            Console.Error.WriteLine(error is SceneFileException ? error.Message : $"{where}: {error}");
        },
    });
    foreach (var step in wishes.Steps)
        step(visit);
    return errors == 0 ? 0 : 1;
}

// for whoever has started the program without a console; it reads and writes none of the child's files
static void Excuse(FolderException problem)
{
    const double LongEnough = 30;
    using var display = OpenWindow();
    var mixer = new Mixer();
    using var sound = new AudioOutput(mixer);
    using var engine = new Engine(new()
    {
        Shelves = [Shelf.Zip(Built.Find().ShippedBundle)],
        Components = [typeof(ZuzuApp).Assembly],
        Mixer = mixer,
    });
    ZuzuApp.PutPaper();
    DiskTrouble.Show(problem.Title, problem.Message, engine.Quit);
    engine.Motions.Call(LongEnough, engine.Quit);
    new Projector(engine, display) { Sound = sound }.Run();
}

static AppSettings WithDevices(AppSettings settings, ICameras cameras) =>
    settings with { Microphone = new SystemMicrophone(), Cameras = cameras, PictureDialog = new SystemPictureDialog() };

// whoever is asked to end before there is an app has nothing to save
static void Quit(PosixSignalContext signal)
{
    signal.Cancel = Engine.Current != null;
    Engine.Current?.Quit();
}

// it is made when something is put there: a drive may be away, and a home may take nothing
static string OwnFolder(Environment.SpecialFolder place) =>
    Path.Combine(Environment.GetFolderPath(place, Environment.SpecialFolderOption.DoNotVerify), "Zuzu");

static Display OpenWindow() => new WindowDisplay("Zuzu", 1280, 720);
