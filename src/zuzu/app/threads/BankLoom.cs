using Stage;

namespace Zuzu;

/// <summary>Runs work beside the main thread, a few pieces at a time, and hands work back to it until it is disabled.</summary>
public sealed class BankLoom : Component
{
    private static readonly Workers Pool = new();
    private static BankLoom? current;
    private static bool initialized;

    private readonly MainThreadQueue queue = new();

    /// <summary>How many pieces of work may run at once, and how many do.</summary>
    public static int maxThreads { get => Pool.Limit; set => Pool.Limit = value; }
    public static int numThreads => Pool.Busy;

    /// <summary>The one of this run; null once it was disabled.</summary>
    public static BankLoom? Current
    {
        get
        {
            Initialize();
            return current;
        }
    }

    /// <summary>Makes the one of this run. The first call has to come from the main thread.</summary>
    public static void Initialize()
    {
        if (initialized)
            return;
        initialized = true;
        var place = Scenes.Make(nameof(BankLoom));
        place.KeepAcrossScenes();
        current = place.Add<BankLoom>();
    }

    /// <summary>Runs an action beside the main thread; waits first while <see cref="maxThreads"/> others run.</summary>
    public static void RunAsync(Action action)
    {
        Initialize();
        Pool.Run(action);
    }

    /// <summary>
    /// Runs an action on the main thread in the next frame, or after some seconds of game time. For any thread.
    /// </summary>
    public static void QueueOnMainThread(Action action, float time = 0) => Current?.queue.Add(action, time);

    protected override void OnFrame() => queue.Drain();

    protected override void OnHidden()
    {
        if (current == this)
            current = null;
    }
}
