using System.Diagnostics;
using Stage;

namespace Bench;

/// <summary>A stage in a window, with every picture that there is. A frame ends when the graphics work is done.</summary>
internal sealed class Theatre : IDisposable
{
    private readonly WindowDisplay window = new("Bench", 1280, 720, finish: true);

    public Theatre(params Shelf[] shelves)
    {
        Engine = new Engine(new Engine.Settings
        {
            Shelves = [Shelf.Folder(global::Start.Built.Find().WholeContent), .. shelves],
            Components = [typeof(Theatre).Assembly],
        });
        Projector = new Projector(Engine, window);
    }

    public Engine Engine { get; }
    public Projector Projector { get; }

    /// <summary>The milliseconds of each frame, shortest first.</summary>
    public double[] Time(int frames)
    {
        var times = new double[frames];
        for (var i = 0; i < frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            Frame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times;
    }

    /// <summary>The bytes that the main thread allocates in some frames.</summary>
    public long Allocated(int frames)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < frames; i++)
            Frame();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    /// <summary>The share of a processor core, in percent, that the stage needs once it has warmed up.</summary>
    public double Load() => Load(Engine, Projector);

    /// <inheritdoc cref="Load()"/>
    public static double Load(Engine engine, Projector projector)
    {
        const double warmUp = 3, seconds = 5;
        var before = TimeSpan.Zero;
        engine.Motions.Call(warmUp, () => before = Environment.CpuUsage.TotalTime);
        engine.Motions.Call(warmUp + seconds, engine.Quit);
        projector.Run();
        return (Environment.CpuUsage.TotalTime - before).TotalSeconds / seconds * 100;
    }

    public void Dispose()
    {
        Engine.Dispose();
        window.Dispose();
    }

    private void Frame()
    {
        Projector.TakeInput();
        Engine.Frame();
        Projector.Draw();
    }
}
