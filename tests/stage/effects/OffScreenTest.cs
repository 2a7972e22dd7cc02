using System.Numerics;
using SkiaSharp;
using Stage;

namespace Tests.Stage.Effects;

public sealed class OffScreenTest : StageTest
{
    [Theory]
    [InlineData("""
        <OffScreen name="Card" at="30,20" size="400,800" scale="0.5" paper="white">
          <Mask at="100,200" size="200,400"><Picture size="900,900" ink="red"/></Mask>
        </OffScreen>
        """)]
    [InlineData("""
        <World name="Card" halfHeight="2"><With><OffScreen paper="white"/></With><Picture at="0.5,1" size="1,2" ink="red"/></World>
        """)]
    public void ItIsInItsPhotographButNotOnTheScreen(string card)
    {
        Show(card);
        using var photograph = Find("Card").Get<OffScreen>()!.Photograph(100, 200);
        Assert.Equal([SKColors.Red, SKColors.Red, SKColors.White, SKColors.White],
            Colours(photograph, (52, 98), (98, 2), (48, 98), (52, 102)));
        using var screen = Engine.Screen.Photograph();
        Assert.Equal([SKColors.Black], Colours(screen, (1020, 480)));
        Assert.Null(Engine.Painter.Hit(new Vector2(1020, 600)));
    }

    [Fact]
    public void APictureFollowsItAndRestsWhenItDoes()
    {
        Show("""
            <OffScreen name="Card" size="100,100"><Picture name="Paint" anchor="stretch" ink="red"/></OffScreen>
            <LivePicture name="Monitor" size="64,64"/>
            """);
        Find("Card").Get<OffScreen>()!.ShowIn(Find("Monitor").Get<LivePicture>()!, 64, 64);
        Frames(1);
        Find("Card/Paint").Get<Picture>()!.Ink = SKColors.Blue;
        Frames(1);
        using var screen = Engine.Screen.Photograph();
        Assert.Equal([SKColors.Blue], Colours(screen, (960, 540)));
        Engine.TakeChange();
        Frames(2);
        Assert.False(Engine.TakeChange());
    }

    [Fact]
    public void AFrameShowsAFarPartOfTheWorldBeforeItsCamerasOwnBackground()
    {
        Show("""
            <World name="World">
              <Object name="Things">
                <Picture at="30,0" size="1,1" order="1" ink="red"/>
                <Picture at="30.5,0" size="9,1" ink="#0000FF"/>
              </Object>
              <OffScreen name="Camera" at="30,0"><Picture size="90,90" order="-1" ink="white"/></OffScreen>
            </World>
            <Mask size="200,200"><With><WorldView shows="@/World/Things" camera="@/World/Camera" unit="50"/></With></Mask>
            """);
        using var screen = Engine.Screen.Photograph();
        Assert.Equal([SKColors.Red, SKColors.Blue, SKColors.White, SKColors.Black],
            Colours(screen, (980, 540), (990, 540), (960, 570), (1065, 540)));
        Assert.Null(Engine.Painter.Hit(new Vector2(960, 540)));
    }

    private static SKColor[] Colours(SKImage image, params (int X, int Y)[] points)
    {
        using var pixels = SKBitmap.FromImage(image);
        return [.. points.Select(point => pixels.GetPixel(point.X, point.Y))];
    }
}
