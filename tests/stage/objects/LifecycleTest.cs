using Stage;

namespace Tests.Stage.Objects;

/// <summary>Writes down which steps it got.</summary>
public sealed class Diary : Component
{
    public static readonly List<string> Entries = [];
    public bool hidesItself;
    public SceneObject? friend;

    protected internal override void OnCreated()
    {
        Write("created");
        if (hidesItself)
            Object.Visible = false;
    }

    protected internal override void OnShown() => Write("shown");
    protected internal override void OnFirstFrame() => Write("first");
    protected internal override void OnFrame() => Write("frame");
    protected internal override void OnLateFrame() => Write("late");
    protected internal override void OnHidden() => Write("hidden");
    protected internal override void OnRemoved() => Write("removed");

    private void Write(string step) => Entries.Add($"{Object.Name} {step}");
}

public sealed class LifecycleTest : StageTest
{
    public LifecycleTest() => Diary.Entries.Clear();

    [Fact]
    public void StepsComeInOrderAcrossAScene()
    {
        Start(
            ("scenes/one.xml", """<Scene name="one"><Diary name="a"><Diary name="b"/></Diary><Diary name="c" visible="false"/></Scene>"""),
            ("scenes/two.xml", """<Scene name="two"><Diary name="d"/></Scene>"""));
        Engine.Scenes.Load("one");
        Frames(2);
        Assert.Equal(["a created", "a shown", "b created", "b shown", "a first", "b first", "a frame", "b frame", "a late", "b late"], Taken());

        Engine.Scenes.Load("two");
        Frames(1);
        Assert.Equal(["a frame", "b frame", "a late", "b late", "a hidden", "b hidden", "a removed", "b removed", "d created", "d shown"], Taken());
    }

    [Fact]
    public void AnObjectThatHidesItselfWakesLater()
    {
        var target = new SceneObject("x");
        target.Add<Diary>(diary => diary.hidesItself = true);
        Engine.Scenes.Enter(target, null);
        Frames(1);
        Assert.Equal(["x created"], Taken());

        target.Visible = true;
        Frames(1);
        Assert.Equal(["x shown", "x first", "x frame", "x late"], Taken());
    }

    [Fact]
    public void RemovalWaitsForTheEndOfTheFrame()
    {
        var target = Engine.Scenes.Make("x");
        var diary = target.Add<Diary>();
        target.Remove();
        Assert.NotNull(diary.Live());
        Frames(1);
        Assert.Null(diary.Live());
        Assert.Equal(["x created", "x shown", "x first", "x frame", "x late", "x hidden", "x removed"], Taken());
    }

    [Fact]
    public void ACopyPointsIntoItselfAndKeepsItsState()
    {
        var original = Engine.Scenes.Make("box");
        var child = new SceneObject("child (1)");
        original.Add<Diary>(diary => diary.friend = child);
        original.AddChild(child);
        child.At = new(3, 4);

        var copy = original.Copy();

        Assert.Equal("box(Clone)", copy.Name);
        Assert.Same(copy.Find("child (1)"), copy.Get<Diary>()!.friend);
        Assert.Equal(new(3, 4), copy.Find("child (1)")!.At);
    }

    private static List<string> Taken()
    {
        var taken = Diary.Entries.ToList();
        Diary.Entries.Clear();
        return taken;
    }
}
