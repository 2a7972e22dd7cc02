using System.Numerics;
using SkiaSharp;
using Stage;

namespace Tests.Stage.Drawing;

public sealed class WorldTest : StageTest
{
    [Theory]
    [InlineData("""<Label {0} text="12 apples" textSize="60" ink="coral" rim="white"/>""")]
    [InlineData("""<Label {0} size="{2}" text="one two three four" textSize="60" ink="coral"/>""")]
    [InlineData("""<Picture {0} size="{2}" ink="teal" rim="white"/>""")]
    [InlineData("""<Line {0} ink="teal" width="20" points="{1} {2}"/>""")]
    public void TheWorldShowsThingsAsACanvasDoes(string thing)
    {
        var onCanvas = Draw($"<Object name=\"A\">{string.Format(thing, "at=\"100,50\" turn=\"20\"", "100,50", "300,200")}</Object>", 960, 540);
        var inWorld = Draw($"<World name=\"A\">{string.Format(thing, "at=\"1,0.5\" turn=\"20\"", "1,0.5", "3,2")}</World>", 0, 0);
        Assert.True(onCanvas.Count(colour => colour != SKColors.Black) > 1000);
        Assert.True(onCanvas.Zip(inWorld).Count(pair => pair.First != pair.Second) < 300);
    }

    [Fact]
    public void SmallerDepthIsInFrontAndOrderAndLayerStandAboveIt()
    {
        var hand = Show("""
            <World name="W">
              <Picture name="near" at="0,0,-1" size="2,2"/><Picture name="far" at="0,0,5" size="2,2"/><Picture name="ordered" at="0,0,9" size="2,2" order="1" visible="false"/>
              <Picture name="role" at="0,0,9" size="2,2" layer="Role" visible="false"/>
            </World>
            """);
        Assert.Equal("near", Front());
        Find("W/ordered").Visible = true;
        Assert.Equal("ordered", Front());
        Find("W/role").Visible = true;
        Assert.Equal("role", Front());

        string Front() => Engine.Painter.Hit(new(960, 540))!.Name;
    }

    private SKColor[] Draw(string objects, float x, float y)
    {
        Show(objects);
        if (Find("A").Children[0].Get<Line>() is { } line)
            line.Points = [.. line.Points.Select(point => point + new Vector2(x, y))];
        using var picture = SKBitmap.FromImage(Engine.Screen.Photograph());
        return picture.Pixels;
    }
}
