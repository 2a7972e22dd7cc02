using System.Numerics;
using Stage;

namespace Tests.Stage.Motions;

public sealed class MotionTest : StageTest
{
    private readonly SceneObject ball;

    public MotionTest() => ball = Engine.Scenes.Make("ball");

    public static TheoryData<string, Func<SceneObject, Motion>, Vector2, Vector2> Ways => new()
    {
        { "a move", ball => ball.MoveTo(new(60, 30), 1).Ease(Easing.Linear), new(30, 15), new(60, 30) },
        { "a move on one axis", ball => ball.MoveXTo(60, 1).Ease(Easing.Linear), new(30, 0), new(60, 0) },
        { "a move by a way", ball => ball.MoveBy(new(60, 30), 1).Ease(Easing.Linear), new(30, 15), new(60, 30) },
        { "hops", ball => ball.JumpTo(new(60, 0), 50, 1, 1).Ease(Easing.Linear), new(30, 50), new(60, 0) },
        { "a curve", ball => ball.MoveAlong([new(30, 40), new(60, 0)], 1).Ease(Easing.Linear), new(30, 40), new(60, 0) },
        { "a move that slows down", ball => ball.MoveTo(new(60, 0), 1), new(45, 0), new(60, 0) },
        { "there and back", ball => ball.MoveXTo(60, 0.5).Legs(2), new(60, 0), new(0, 0) },
        { "again from the start", ball => ball.MoveXTo(60, 0.4).Ease(Easing.Linear).Legs(2, back: false), new(15, 0), new(60, 0) },
        { "a flight", ball => ball.FlyInto(Goal(new(60, 30)), 1).Ease(Easing.Linear), new(30, 15), new(60, 30) },
        { "a shake", ball => ball.Shake(20, 1), new(0, 0), new(0, 0) },
    };

    private static SceneObject Goal(Vector2 at)
    {
        var goal = Engine.Current.Scenes.Make("goal");
        goal.At = at;
        return goal;
    }

    [Theory]
    [MemberData(nameof(Ways))]
    public void ItIsHalfWayInTheMiddleAndThereAtTheEnd(string what, Func<SceneObject, Motion> start, Vector2 middle, Vector2 end)
    {
        var ends = 0;
        start(ball).Then(() => ends++);
        Frames(30);
        Assert.True(Vector2.Distance(middle, ball.At) < 0.5f, $"{what} is at {ball.At}");
        Assert.Equal(0, ends);
        Frames(40);
        Assert.Equal(end, ball.At);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void ATurnTakesTheShortWay()
    {
        ball.Turn = 350;
        ball.TurnTo(10, 1).Ease(Easing.Linear);
        Frames(30);
        Assert.Equal(360, ball.Turn, 0.1);
        Frames(31);
        Assert.Equal(10, ball.Turn);
    }

    [Fact]
    public void ASequencePlaysItsPartsWithTheirLegsWaitsAndEnds()
    {
        var told = new List<string>();
        new Sequence()
            .Call(() => told.Add($"start {ball.At.X}"))
            .Append(ball.MoveXTo(10, 0.25).Legs(2).Then(() => told.Add($"back {ball.At.X}")))
            .Append(ball.MoveXTo(40, 0.25).After(0.25))
            .Join(ball.ScaleTo(2, 0.1))
            .Call(() => told.Add($"there {ball.At.X} {ball.Scale.X}"))
            .Pause(0.5)
            .Then(() => told.Add($"end {Engine.Clock.Time:0.0}"));
        Frames(100);
        Assert.Equal(["start 0", "back 0", "there 40 2", "end 1.5"], told);
    }

    [Fact]
    public void ASequenceThatComesBackUndoesItsParts()
    {
        var calls = 0;
        new Sequence().Append(ball.MoveXTo(10, 0.5)).Call(() => calls++).Append(ball.MoveYTo(10, 0.5)).Legs(2);
        Frames(60);
        Assert.Equal(new(10, 10), ball.At);
        Frames(60);
        Assert.Equal(Vector2.Zero, ball.At);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void WhatRunsAgainAndAgainKeepsToGameTimeAndDiesWithItsOwner()
    {
        var times = new List<double>();
        var owner = ball.Add<PointerListener>();
        Engine.Motions.Repeat(0.5, 0.2, () => times.Add(Math.Round(Engine.Clock.Time, 2))).OwnedBy(owner);
        Frames(60);
        Assert.Equal([0.5, 0.7, 0.9], times);
        Engine.Clock.Scale = 0;
        Frames(60);
        Engine.Clock.Scale = 1;
        ball.RemoveNow();
        Frames(60);
        Assert.Equal(3, times.Count);
    }

    [Fact]
    public void MotionsOfATreeEndWithoutTheOthers()
    {
        var other = Engine.Scenes.Make("other");
        var inside = new SceneObject("inside");
        ball.AddChild(inside);
        inside.MoveXTo(100, 1);
        other.MoveXTo(100, 1);
        Assert.Single(Engine.Motions.Of(inside));
        Engine.Motions.KillIn(ball);
        Frames(61);
        Assert.Equal((0, 100), (inside.At.X, other.At.X));
    }
}
