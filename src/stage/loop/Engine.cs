using System.Collections.Concurrent;
using System.Reflection;

namespace Stage;

/// <summary>Runs one app: its scenes, clocks, motions and pictures, frame by frame.</summary>
public sealed class Engine : IDisposable
{
    private readonly List<object> leaving = [];
    private readonly Settings settings;
    private readonly ConcurrentQueue<Action> posted = [];
    private long changesTaken = -1;
    private int jobs;

    public Engine(Settings settings)
    {
        this.settings = settings;
        Current = this;
        Clock = new Clock(settings.Now);
        Screen = new Screen(settings.Shape);
        Library = new Library(settings.Shelves, settings.Components, settings.Development);
        Scenes = new Scenes(this);
        Overlays = new Overlays(Scenes);
        Painter = new Painter(this);
        Input = new Input(this);
        Leftovers = new Leftovers(this);
    }

    /// <summary>What the program decides before the first frame.</summary>
    public sealed record Settings
    {
        public ScreenShape Shape { get; init; } = ScreenShape.Wide;

        /// <summary>Where scenes, pictures and sounds are looked up, first hit first.</summary>
        public IReadOnlyList<Shelf> Shelves { get; init; } = [];

        /// <summary>The assemblies whose component classes scene files may name.</summary>
        public IReadOnlyList<Assembly> Components { get; init; } = [];

        public Func<DateTimeOffset> Now { get; init; } = () => DateTimeOffset.Now;

        /// <summary>Makes sounds heard; without one they only take their time.</summary>
        public Mixer? Mixer { get; init; }

        /// <summary>Shows web pages; without one every web view fails.</summary>
        public IBrowser? Browser { get; init; }

        /// <summary>Shows stand-ins for what is missing.</summary>
        public bool Development { get; init; }

        /// <summary>Hears of every error that ended a step, an event or a reply.</summary>
        public Action<Exception, string> OnError { get; init; } = Log.Exception;
    }

    /// <summary>The engine of the app that runs; there is one at a time.</summary>
    public static Engine Current { get; private set; } = null!;

    /// <summary>Where all chance comes from. Whoever starts the program may hand in luck that repeats itself.</summary>
    public static Random Luck { get; set; } = Random.Shared;

    public Clock Clock { get; }
    public Screen Screen { get; }
    public Scenes Scenes { get; }
    public Library Library { get; }
    public Motions Motions { get; } = new();
    public Painter Painter { get; }
    public Input Input { get; }
    internal Mixer? Mixer => settings.Mixer;
    internal IBrowser? Browser => settings.Browser;

    /// <summary>Raised with every line of the <see cref="Log"/>, on the main thread at the beginning of the next frame.</summary>
    public Signal<LogEntry> Logged { get; } = new();

    /// <summary>The component whose code is running: the owner of what it starts.</summary>
    public Component? Running { get; private set; }

    /// <summary>Set once <see cref="Quit"/> was called: the program ends after this frame.</summary>
    public bool Quitting { get; private set; }

    /// <summary>Counts up with everything that changes what is seen.</summary>
    internal long Changes { get; private set; }

    /// <summary>Whether somebody is in the midst of a line.</summary>
    public bool IsSpoken => Speaker.IsGiven;

    /// <summary>How many pages are shown that are <see cref="Calm"/>.</summary>
    internal int CalmPages { get; set; }

    internal Leftovers Leftovers { get; }
    internal Speaker Speaker { get; } = new();
    internal Overlays Overlays { get; }
    internal StepLists Steps { get; } = new();
    internal Contacts Contacts { get; } = new();
    internal Routines Routines { get; } = new();
    internal Arrangements Arrangements { get; } = new();
    internal HashSet<SceneObject> Gliders { get; } = [];

    /// <summary>One frame of the app, without drawing.</summary>
    public void Frame()
    {
        Clock.NextFrame();
        Input.BeginFrame();
        TakePosted();
        Steps.RunFirstFrames(this);
        RunFixedSteps();
        Steps.RunFrames(this);
        Routines.GoOn(this, frameEnd: false);
        Motions.Advance(this);
        Steps.RunAnimations(this);
        Steps.RunLate(this);
        RemoveWhatLeaves();
        Speaker.Settle();
        Arrangements.Settle();
        Routines.GoOn(this, frameEnd: true);
        Input.EndFrame();
        Scenes.ChangeIfAsked();
    }

    /// <summary>Runs what other threads posted; the clock stands still meanwhile.</summary>
    public void TakePosted()
    {
        for (var count = posted.Count; count > 0 && posted.TryDequeue(out var action); count--)
            Run(null, action, static posted => posted());
    }

    /// <summary>Does the layouts at once that would wait for the end of the frame.</summary>
    public void Settle() => Arrangements.Settle();

    /// <summary>Whether anything that is seen changed since this was last asked.</summary>
    public bool TakeChange()
    {
        var changed = Changes != changesTaken;
        changesTaken = Changes;
        return changed;
    }

    /// <summary>The most frames that are drawn in a second; 0 for all. The steps go on as ever.</summary>
    public int MostPictures { get; set; }

    /// <summary>This frame only catches up with the clock.</summary>
    public bool IsLate { get; set; }

    /// <summary>Whether this frame is in time, and among the most that are drawn.</summary>
    public bool IsFrameDrawn => !IsLate && (MostPictures <= 0 || Clock.Frame * MostPictures % Clock.FramesASecond < MostPictures);

    /// <summary>Has the screen drawn again.</summary>
    public void Redraw() => Changes++;

    /// <summary>Runs an action on the main thread at the beginning of the next frame. Any thread may call this.</summary>
    public void Post(Action action) => posted.Enqueue(action);

    /// <summary>Does work in the background; its result comes back on the main thread, if the owner still lives then.</summary>
    public void Background<T>(Func<Task<T>> work, Action<T> then, Component? owner = null) => Await(Task.Run(work), then, owner ?? Running);

    /// <summary>Brings a result to the main thread, if the owner still lives then; without an owner always.</summary>
    internal void Await<T>(Task<T> result, Action<T> then, Component? owner = null) => PutOff(owner, () =>
    {
        Interlocked.Increment(ref jobs);
        result.ContinueWith(task => Post(() =>
        {
            Interlocked.Decrement(ref jobs);
            if (owner is not { Removed: true })
                Run(owner, task, done => then(done.GetAwaiter().GetResult()));
        }), CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
    });

    /// <summary>Whether a result is awaited, or something posted has not run yet; tests let their clock stand still meanwhile.</summary>
    public bool Busy => Volatile.Read(ref jobs) > 0 || !posted.IsEmpty;

    /// <summary>Tests can delay the moment from which an owner's result is awaited; until then it does not come, and time goes on.</summary>
    internal Action<Component?, Action> PutOff { get; set; } = static (_, answer) => answer();

    /// <summary>Starts a routine that belongs to the running component, or to the one given.</summary>
    public Routine Start(IEnumerator<Wait> steps, Component? owner = null) => Routines.Start(this, owner ?? Running, steps);

    /// <summary>Ends the program after this frame.</summary>
    public void Quit() => Quitting = true;

    /// <summary>Tells every active component of the scenes something about the program.</summary>
    public void Tell(Action<Component> news)
    {
        foreach (var component in Scenes.All<Component>())
            Run(component, component, news);
    }

    /// <summary>Runs a piece of the app's code; an error ends it and is reported, and the frame goes on.</summary>
    public bool Run<T>(Component? owner, T subject, Action<T> code)
    {
        try
        {
            RunAs(owner, subject, code);
            return true;
        }
        catch (Exception error)
        {
            settings.OnError(error, owner == null ? "app" : $"{owner.GetType().Name} of '{owner.Object}'");
            return false;
        }
    }

    public void Dispose()
    {
        Scenes.Close();
        Painter.Dispose();
        Library.Dispose();
    }

    internal bool Run(Component component, Action<Component> step) => Run(component, component, step);

    /// <summary>Calls code that a component owns; an error goes on to the caller.</summary>
    public void RunAs<T>(Component? owner, T subject, Action<T> code)
    {
        var before = Running;
        Running = owner;
        try
        {
            code(subject);
        }
        finally
        {
            Running = before;
        }
    }

    internal void RemoveLater(object what)
    {
        if (!leaving.Contains(what))
            leaving.Add(what);
    }

    private void RunFixedSteps()
    {
        while (Clock.NextFixedStep())
        {
            foreach (var glider in Gliders)
                glider.EndGlide();
            Gliders.Clear();
            Steps.RunFixed(this);
            Contacts.Step(this);
        }
        var rest = (float)(1 - (Clock.Time - Clock.FixedTime) / Clock.FixedStep);
        foreach (var glider in Gliders)
            glider.Glide(rest);
    }

    private void RemoveWhatLeaves()
    {
        for (var i = 0; i < leaving.Count; i++)
        {
            if (leaving[i] is SceneObject target)
                target.RemoveNow();
            else if (leaving[i] is Component { Removed: false } component)
                component.Object.Drop(component);
        }
        leaving.Clear();
    }
}
