using System.Diagnostics;
using Stage;
using Start;
using Zuzu;

namespace Bench;

/// <summary>The whole app in a window, with a child of its own.</summary>
internal sealed class AppInWindow : IDisposable
{
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("bench");
    private readonly Projector projector;

    public AppInWindow(string? scene = null, Func<AppSettings, AppSettings>? settings = null)
    {
        WindowDisplay window = null!;
        Visit = new Visit(new VisitPlan
        {
            Scene = scene,
            Settings = settings ?? (static usual => usual),
            DataFolder = data.FullName,
            OpenDisplay = () => window = new("Bench", 1280, 720, finish: true),
        });
        projector = new Projector(Visit.App.Engine, window);
    }

    public Visit Visit { get; }
    public Scenes Scenes => Visit.App.Engine.Scenes;

    /// <summary>Accepts the agreement of the first start.</summary>
    public void Agree() => Visit.Hand.Tap("LoadingPage/AgreementTip(Clone)/Tra/Button1");

    /// <summary>One frame, at the usual pace. The milliseconds that it took.</summary>
    public double Frame()
    {
        var start = Stopwatch.GetTimestamp();
        Visit.App.Engine.Frame();
        projector.Draw();
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        Thread.Sleep((int)Math.Max(0, 16 - time));
        return time;
    }

    /// <inheritdoc cref="Theatre.Load()"/>
    public double Load() => Theatre.Load(Visit.App.Engine, projector);

    /// <summary>The milliseconds from asking for a scene to its first full frame.</summary>
    public double Open(string scene)
    {
        Scenes.Load(scene);
        var time = 0.0;
        do
            time += Frame();
        while (Scenes.Active.Name != scene);
        return time + Frame();
    }

    public void Dispose()
    {
        Visit.Dispose();
        data.Delete(recursive: true);
    }
}
