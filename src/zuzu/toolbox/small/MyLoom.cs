namespace Zuzu;

/// <summary>What <see cref="BankLoom"/> does, as a manager that is made whenever it is asked for.</summary>
public sealed class MyLoom : SingleFramework<MyLoom>
{
    private static readonly Workers Pool = new();

    private readonly MainThreadQueue queue = new();

    /// <inheritdoc cref="BankLoom.maxThreads"/>
    public static int maxThreads { get => Pool.Limit; set => Pool.Limit = value; }
    public static int numThreads => Pool.Busy;

    /// <inheritdoc cref="BankLoom.RunAsync"/>
    public void RunAsync(Action action) => Pool.Run(action);

    /// <inheritdoc cref="BankLoom.QueueOnMainThread"/>
    public void QueueOnMainThread(Action action, float time = 0) => Instance1?.queue.Add(action, time);

    protected override void OnFrame() => queue.Drain();

    protected override void OnHidden() => Destroy();
}
