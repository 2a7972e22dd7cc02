using Stage;

namespace Tests.Stage.Loop;

public sealed class RoutineTest : StageTest
{
    private readonly List<string> told = [];
    private readonly Component owner;

    public RoutineTest() => owner = Engine.Scenes.Make("owner").Add<PointerListener>();

    public static TheoryData<string, Func<Engine, Wait>, int> Waits => new()
    {
        { "the next frame", _ => Wait.Frame, 1 },
        { "the end of this frame", _ => Wait.FrameEnd, 0 },
        { "game time, at half speed", _ => Wait.Seconds(0.25), 30 },
        { "real time", _ => Wait.RealSeconds(0.5), 30 },
        { "a condition", engine => Wait.Until(() => engine.Clock.Frame >= 8), 8 },
        { "a delayed call", engine => Wait.For(engine.Motions.Call(0.1, () => { })), 7 },
    };

    [Theory]
    [MemberData(nameof(Waits))]
    public void ItGoesOnWhenItsWaitIsOver(string what, Func<Engine, Wait> wait, int frames)
    {
        Engine.Clock.Scale = 0.5;
        var over = -1L;
        var start = Engine.Clock.Frame;
        Engine.Start(Steps(), owner);
        Frames(60);
        Assert.True(Math.Abs(over - frames) <= 1, $"{what} took {over} frames");

        IEnumerator<Wait> Steps()
        {
            yield return wait(Engine);
            over = Engine.Clock.Frame - start;
        }
    }

    [Fact]
    public void ItEndsWithItsOwnerOrWhenTheOwnerIsHidden()
    {
        var other = Engine.Scenes.Make("other").Add<PointerListener>();
        var inner = Engine.Start(Count("hidden"), owner);
        Engine.Start(Count("removed"), other);
        Engine.Start(After(), Engine.Scenes.Make("third").Add<PointerListener>());
        Frames(2);
        owner.Object.Visible = false;
        other.Object.Remove();
        Frames(5);
        owner.Object.Visible = true;
        Frames(5);
        Assert.Equal(3, told.Count(line => line == "hidden"));
        Assert.Equal(4, told.Count(line => line == "removed"));
        Assert.Equal("after", told[^1]);

        IEnumerator<Wait> Count(string name)
        {
            while (true)
            {
                told.Add(name);
                yield return Wait.Frame;
            }
        }

        IEnumerator<Wait> After()
        {
            yield return Wait.For(inner);
            told.Add("after");
        }
    }

    [Fact]
    public void AnErrorEndsOneHandlerAndNothingElse()
    {
        var button = owner.Object.Add<Button>();
        button.Clicked.Add(() => throw new InvalidOperationException("handler"));
        Engine.Motions.Call(0, () => throw new InvalidOperationException("call"));
        Engine.Start(Fail(), owner);
        Engine.Motions.Call(0.1, () => told.Add("still here"));
        owner.Object.Send(PointerKind.Click);
        Frames(10);
        Assert.Equal(["call", "handler", "routine"], Errors.Select(error => error.Message).Order());
        Assert.Equal(["still here"], told);
        Errors.Clear();

        static IEnumerator<Wait> Fail()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException("routine");
        }
    }
}
