using Stage;

namespace Zuzu;

/// <summary>Runs work beside the main thread, a few pieces at a time, and hands work back to it.</summary>
public static class BankLoom
{
    /// <summary>How many pieces of work run at once; further ones wait for their turn.</summary>
    public const int maxThreads = 8;

    private static readonly SemaphoreSlim Free = new(maxThreads);

    /// <summary>Runs an action beside the main thread. If it fails, that is reported like any other error.</summary>
    public static void RunAsync(Action action) => Engine.Current.Background(async () =>
    {
        await Free.WaitAsync();
        try
        {
            action();
            return true;
        }
        finally
        {
            Free.Release();
        }
    }, static _ => { });

    /// <summary>Runs an action on the main thread in the next frame, or after some seconds of game time. Any thread may call this.</summary>
    public static void QueueOnMainThread(Action action, float time = 0) => Engine.Current.Post(() =>
    {
        if (time > 0)
            Engine.Current.Start(RunLater(action, time));
        else
            action();
    });

    private static IEnumerator<Wait> RunLater(Action action, float time)
    {
        yield return Wait.Seconds(time);
        action();
    }
}
