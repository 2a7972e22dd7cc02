using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using School;
using Stage;
using Zuzu;

namespace Start;

/// <summary>The whole app with its school, played by a hand. Time passes only while the hand does something.</summary>
public sealed class Visit : IDisposable
{
    private const int CodeLength = 6;
    private const int StrokeFrames = 60;

    private readonly VisitPlan plan;
    private readonly DirectoryInfo? ownFolder;
    private readonly LocalSchool school;
    private readonly Display display;
    private readonly Pace pace = new();
    private DateTimeOffset begin;
    private string? scene;
    private volatile string? unreadMessage;

    public Visit(VisitPlan plan)
    {
        this.plan = plan;
        begin = plan.Begin;
        scene = plan.Scene;
        ownFolder = plan.DataFolder == null ? Directory.CreateTempSubdirectory("visit") : null;
        var folder = plan.DataFolder ?? ownFolder!.FullName;
        var opening = Task.Run(() => LocalSchool.Open(Built.Find(), folder, () => Now, plan.Log, Receive, plan.Rehearse));
        display = plan.OpenDisplay();
        school = opening.GetAwaiter().GetResult();
        StartApp();
    }

    public ZuzuApp App { get; private set; }
    public Projector Projector { get; private set; }
    public Hand Hand { get; private set; }
    public SchoolServer School => school.Server;

    /// <summary>The time for app and school.</summary>
    public DateTimeOffset Now => begin.AddSeconds(App?.Engine.Clock.RealTime ?? 0);

    /// <summary>Closes the app and starts it again, perhaps with another scene; what it stored is still there.</summary>
    /// <param name="meanwhile">Happens while it is closed.</param>
    /// <param name="at">When it starts, for app and school; none: at once.</param>
    public void StartAgain(string? withScene = null, Action? meanwhile = null, DateTimeOffset? at = null)
    {
        scene = withScene ?? scene;
        CloseApp();
        begin = at ?? Now;
        meanwhile?.Invoke();
        StartApp();
    }

    /// <summary>Puts the window away and brings it back.</summary>
    public void Minimise()
    {
        foreach (var kind in new[] { InputKind.FocusLost, InputKind.Minimised, InputKind.Restored, InputKind.FocusGained })
            Projector.Take(new(kind));
        Hand.Frame();
    }

    /// <summary>Waits for the message that a login has asked for, and types the code at its end.</summary>
    public void TypeCode()
    {
        Hand.WaitFor(() => unreadMessage != null);
        Hand.Type(unreadMessage![^CodeLength..]);
        unreadMessage = null;
    }

    /// <summary>Writes the digit that an object shows and is named after.</summary>
    public void Write(string path)
    {
        Hand.WaitFor(path);
        var digit = App.Engine.Scenes.FindPath(path)!;
        foreach (var stroke in Handwriting.Of(int.Parse(digit.Name, CultureInfo.InvariantCulture)).Strokes)
        {
            var places = Enumerable.Range(0, StrokeFrames + 1).Select(frame => stroke.At(stroke.Length * frame / StrokeFrames));
            Hand.Stroke([.. places.Select(digit.ToScreen)], Clock.FrameStep);
        }
    }

    /// <summary>What the screen shows now, as a PNG file; a scene that has just come has its first frame before.</summary>
    public byte[] Photograph()
    {
        if (App.Engine.Scenes.IsNew)
            Hand.Frame();
        return Projector.Photograph();
    }

    public void Dispose()
    {
        CloseApp();
        display.Dispose();
        school.Dispose();
        ownFolder?.Delete(recursive: true);
    }

    [MemberNotNull(nameof(App), nameof(Hand), nameof(Projector))]
    private void StartApp()
    {
        Statics.Reset();
        var settings = school.Settings with { Shape = plan.Shape, Display = display, Development = true, OnError = plan.OnError };
        App = AppStart.Open(plan.Settings(settings), scene);
        App.Engine.Library.ReadsAhead = display is WindowDisplay;
        Projector = new Projector(App.Engine, display);
        Hand = new Hand(App.Engine) { AfterFrame = plan.AfterFrame + (display is WindowDisplay ? GoOnInWindow : null) };
        Hand.Frame();
    }

    private void Receive(string message)
    {
        plan.Log(message);
        unreadMessage = message;
    }

    private void CloseApp()
    {
        Projector.Close();
        App.Dispose();
    }

    private void GoOnInWindow()
    {
        Projector.TakeInput();
        if (pace.Next())
            Projector.Draw();
    }
}
