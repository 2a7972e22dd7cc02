using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class DrawGestureTest : ExerciseTest
{
    private const string Collect = "Recorder/Collect";

    [Fact]
    public void TheEightStrokesOfThePictureAreKnown()
    {
        Open("gallery/exercises/DrawGesture");
        string[] strokes =
            ["0,2 4,2", "2,4 2,0", "4,3 3,4 1,4 0,3 0,1 1,0 3,0 4,1", "0,4 0,0 3,0", "0,0 1,4 2,0 3,4 4,0", "0,4 2,0 4,4", "0,4 4,4 0,0 4,0",
             "1,0 2,4 3,0 0,2.5 4,2.5 1,0"];
        Assert.Equal(DrawGesture.Instance.preloadChars, strokes.Select(Draw));
    }

    [Fact]
    public void AGestureIsRecordedAndThenRecognised()
    {
        const string hook = "0,4 4,4 4,0";
        Open("gallery/exercises/DrawGesture");
        Assert.Equal("未知手势~", Draw(hook));
        Tap("Recorder/Switch");
        Tap($"{Collect}/Start");
        Tap($"{Collect}/Keep");
        Assert.Equal("未知手势~", Draw(hook));

        Tap($"{Collect}/Name");
        Type("hook");
        Tap($"{Collect}/Start");
        Visit.Hand.Press(Key.S);
        Assert.Equal("hook", Draw(hook));
        Photograph("gestures");
        Tap($"{Collect}/Keep");
        Tap($"{Collect}/Write");
        Assert.EndsWith("""
            "hook":["0_6"]}
            """, File.ReadAllText(DrawGesture.iniPath));
    }

    [Theory]
    [InlineData("00100", "00")]
    [InlineData("00010", "0")]
    [InlineData("0123", "")]
    public void ShortRunsAreNoise(string steps, string kept) =>
        Assert.Equal(kept, string.Concat(new DrawGesture().RemoveInvalid([.. steps.Select(static step => step - '0')])));

    [Theory]
    [InlineData(22.4f, 0)]
    [InlineData(22.5f, 1)]
    [InlineData(337.5f, 0)]
    public void ASectorHoldsItsLowerBound(float angle, int code) => Assert.Equal(code, DrawGesture.CalculateGesture8art(angle));

    private string Draw(string corners)
    {
        var points = corners.Split(' ').Select(static corner => Array.ConvertAll(corner.Split(','), float.Parse));
        Visit.Hand.Stroke([.. points.Select(static point => new Vector2(500, 180) + new Vector2(point) * 100)]);
        return Read("Recorder/Result/Name");
    }
}
