using Stage;
using Tests.Stage;
using Zuzu;

namespace Tests.Zuzu.GameKit;

/// <summary>A lesson of two parts, the first one running, and pieces of the kit written in the test.</summary>
public abstract class PiecesTest : KitTest
{
    private readonly List<string> lines = [];
    private int pages;

    protected PiecesTest()
    {
        Open(Lesson(11, Part(1, scoretarget: 100), Part(2)));
        Frames(2);
        Engine.Current.Scenes.Make("Run").Add<LevelManager>(run => run.AutoStart = true);
        Frames(2);
        Engine.Current.Logged.Add(entry => lines.Add(entry.Text));
    }

    protected static Player Player => Game.Player!;
    protected static Level Level => Game.Levels.Selected!;

    /// <summary>What was logged, but for the requests that no server answers.</summary>
    protected List<string> Logged => lines.FindAll(line => !line.Contains("127.0.0.1"));

    /// <summary>A copy of a template, after its first frame.</summary>
    protected SceneObject Show(string objects)
    {
        var name = $"page{++pages}";
        Engine.Current.Library.Add(new TextShelf(($"templates/{name}.xml", $"<Object>{objects}</Object>")));
        var page = Engine.Current.Library.Template(name).Copy();
        Frames(1);
        return page;
    }

    protected void Seconds(double seconds) => Frames((int)Math.Round(seconds * 60));
}
