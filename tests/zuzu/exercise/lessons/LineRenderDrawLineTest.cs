using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class LineRenderDrawLineTest : PartTest
{
    /// <param name="cells">How many were chosen.</param>
    /// <param name="wrong">Where the path goes wrong.</param>
    /// <param name="drawn">How many points the line keeps.</param>
    /// <param name="standsOn">The cell that the figure is seen on afterwards.</param>
    /// <param name="notice">What the exercise hears.</param>
    [Theory]
    [InlineData(5, -1, 5, null, "done")]
    [InlineData(5, 0, 1, null, "wrong 0")]
    [InlineData(5, 1, 1, 0, "wrong 1")]
    [InlineData(5, 3, 3, 2, "wrong 3")]
    [InlineData(2, 2, 2, 1, "wrong 2")]
    [InlineData(0, -1, 1, null, "")]
    public void OnlyTheRightBeginningOfAPathStays(int cells, int wrong, int drawn, int? standsOn, string notice)
    {
        OpenInLesson("Order_Part4_2");
        MyTurn();
        var walk = Visit.App.Engine.Library.Template("exercises/parts/walk")
            .Copy(Find("Canvas_Part4_2")).Get<LineRenderDrawLine>()!;
        var (figure, heard) = (walk.Find("PathObj")!, "");
        walk.CallBack_CompleteDrawLine.Add(() => heard += "done");
        walk.CallBack_WrongComplete.Add(place => heard += $"wrong {place}");
        List<Vector2> path = [.. Enumerable.Range(1, cells).Select(static cell => new Vector2(200 * cell, 500))];

        walk.SetLineRendererPos(path, wrong);
        Assert.True(Hud.IsMasked);
        Wait(5);

        Assert.Equal((notice, drawn, notice == "done"), (heard, walk.Object.Find<Line>("LineRenderer")!.Count, Hud.IsMasked));
        Assert.Equal(standsOn, figure.Visible ? path.IndexOf(figure.WorldAt) : null);
        Assert.True(LevelManager.Instance!.IsPlaying);
    }
}
