using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.App;

/// <content>The small components, and the developers' test pages.</content>
public sealed partial class ToolboxTest
{
    private List<string> ListenToLog()
    {
        var lines = new List<string>();
        Engine.Logged.Add(entry => lines.Add($"{entry}"));
        return lines;
    }

    [Fact]
    public void FilmsLeadTheIntroWhileItsVoiceGoesOn()
    {
        OpenPage("Intro");
        WaitFor("Intro/1");
        var intro = Get<TestVideo>("Intro");
        intro.a1.Loop = true;
        Tap("Play");
        WaitFor(() => intro.vPlayer is { Film: "two", Time: > 1.2 });
        Photograph("toolbox-film");
        Tap("Intro/RuVu");
        Tap("Play");
        Assert.Equal("three", intro.vPlayer.Film);
        Arrive("First");
        Assert.Equal(5, ToolKit.state);
    }

    [Fact]
    public void AnIntroThatWasLeftInTheMiddleBeginsAgain()
    {
        OpenPage("Intro");
        WaitFor("Intro/RuVu");
        Engine.Scenes.Load("gallery/toolbox/Intro");
        WaitFor("Intro/1");
    }

    [Theory]
    [InlineData(0, "12", true)]
    [InlineData(1, "12", false)]
    [InlineData(1, "2", true)]
    [InlineData(1, "-", false)]
    public void TheResultOfTheChosenSignWinsThePart(int sign, string typed, bool wins)
    {
        OpenPage("Toolbox");
        Get<Dropdown>("Board/Choice/Sign").Chosen = sign;
        Tap("Board/Choice/Answer");
        Type(typed);
        Assert.False(LevelManager.Instance!.IsLevelFinished);
        Tap("Board/1/Answer");
        Assert.Equal(wins, Sees("Won"));
    }

    [Fact]
    public void APressIsHeldAfterATenthOfASecond()
    {
        OpenPage("Hold");
        Engine.Input.Down(0, Get<Picture>("Ball").Object.ScreenAt);
        Wait(0.05);
        Assert.Equal("down", Read("Note"));
        Wait(0.1);
        Assert.Equal("held", Read("Note"));
    }

    [Fact]
    public void TheFrameRateLeavesOutFramesThatCameTooLate()
    {
        OpenPage("Toolbox");
        for (var frame = 0; frame < 150; frame++)
        {
            Engine.IsLate = frame % 4 != 0;
            Engine.Frame();
        }
        Assert.Equal("15.00FPS", Read("Rate"));
    }

    [Theory]
    [InlineData(0, 0.2f)]
    [InlineData(99, 0.2f)]
    [InlineData(7, 10)]
    public void AForcePushesForOneStepAndAnImpulseAtOnce(int mode, float speed)
    {
        OpenPage("Hold");
        var body = Engine.Scenes.Make("Stone").Add<Body>();
        ToolKit.AddForceForRigidbody2D(body, new(10, 0), mode);
        Wait(0.2);
        Assert.Equal(speed, body.Speed.X, 0.001);
    }

    [Fact]
    public void TheCameraFollowsTheBallAndTheStarTurnsWithIt()
    {
        OpenPage("Toolbox");
        var follow = Get<CameraFollow>("World");
        (follow.OffsetV3, follow.smoothTime, follow.follwCamera.WorldTurn) = (Vector3.UnitX, 0.1f, 30);
        Wait(2);
        Assert.Equal(0, Vector2.Distance(follow.target.WorldAt + Vector2.UnitX, follow.follwCamera.WorldAt), 0.01);
        Assert.Equal(30, Get<Face2View>("World/Star").Object.WorldTurn, 0.01);
    }

    [Fact]
    public void APhotoIsShownFromItsPathAndAMissingOneIsReported()
    {
        OpenPage("Picker");
        var (dome, file, lines) = (Get<Dome>("Try"), SafePath.InData("photo.png"), ListenToLog());
        Directory.CreateDirectory(ZuzuApp.Settings.DataFolder);
        File.WriteAllBytes(file, QrCodeTool.CreatQr("photo", 256, 256).ToPng());
        dome.GetImagePath(file);
        WaitFor(() => dome.rawImage.Art!.Size == new Vector2(256));

        dome.GetImagePath(file + "x");
        WaitFor(() => lines.Exists(line => line.Contains($"LoadImage>>{file}x")));
    }

    [Fact]
    public void ARepeatingNoticeComesEveryMinuteUntilItIsStopped()
    {
        OpenPage("Notifications");
        var isShown = () => Engine.Scenes.All<Label>().Exists(label => label.Text == "Long message text");
        Tap("Try/Repeat");
        Wait(66);
        Assert.True(isShown());
        Tap("Try/Stop");
        Wait(60);
        Assert.False(isShown());
    }
}
