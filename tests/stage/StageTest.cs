using Stage;
using Zuzu;

namespace Tests.Stage;

/// <summary>A stage and fresh static fields for one test; an error in a step fails the test unless it is expected.</summary>
[Collection("stage")]
public abstract class StageTest : IDisposable
{
    private readonly List<Exception> errors = [];

    protected Engine Engine { get; private set; } = null!;

    /// <summary>Errors that steps and events ended with; a test that expects some takes them out.</summary>
    protected List<Exception> Errors => errors;

    protected StageTest() => Start();

    protected void Start(params (string Path, string Text)[] files)
    {
        Engine?.Dispose();
        Statics.Reset();
        Engine = new Engine(new Engine.Settings
        {
            Shelves = [new TextShelf(files)],
            Components = [GetType().Assembly],
            OnError = (error, _) => errors.Add(error),
        });
    }

    /// <summary>Shows a scene written in the test.</summary>
    protected Hand Show(string objects)
    {
        Start(("scenes/test.xml", $"<Scene name=\"test\">{objects}</Scene>"));
        Engine.Scenes.Load("test");
        Frames(2);
        return new Hand(Engine);
    }

    protected SceneObject Find(string path) => Engine.Scenes.FindPath(path) ?? throw new ArgumentException($"there is no '{path}'");

    protected void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Engine.Frame();
    }

    public virtual void Dispose()
    {
        Engine.Dispose();
        Assert.Empty(errors);
    }
}
