using SkiaSharp;
using Stage;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Runner;

/// <summary>What the running games share, each piece without a run around it.</summary>
public sealed class RunPiecesTest : AppTest
{
    [Theory]
    [InlineData("12+5=??", "21", "+", "5", "??")]
    [InlineData("7-3=4", "7", "−", "3", "4")]
    [InlineData("12=12", "", "", "", "")]
    [InlineData("1+2", "", "", "", "")]
    public void AColumnSumHasItsUnitsFirst(string question, string first, string sign, string second, string answer)
    {
        Open("gallery");
        var cube = Visit.App.Engine.Scenes.Make("Cube");
        cube.Add<OtherGame>();
        Visit.App.Engine.Library.Template("runner/ColumnSum").Copy(cube).Name = "ShuShi";
        var sum = new CubeItem_shuInfo(cube);
        sum.SetShowText(question, isNormalParkour: false);
        Assert.Equal((first, sign, second), (Row(sum.TextMeshs_1), sum.TextMesh_Mark.Text, Row(sum.TextMeshs_2)));
        Assert.Equal((answer, answer != ""), (Row(sum.TextMeshs_3), sum.Trans_ShuShi.Visible));
        Assert.All(sum.TextMeshs_3[..answer.Length], cell =>
            Assert.Equal(cell.Text == "?" ? SKColors.Red : SKColors.Blue, cell.Ink));

        static string Row(Label[] cells) => string.Concat(cells.Select(cell => cell.Text));
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(4, "2great")]
    [InlineData(9, null)]
    [InlineData(11, "5unbelievable")]
    public void EverySecondAnswerOfAStreakIsPraisedAndFromTenOnEach(int streak, string? clip)
    {
        Open("runner/Praise");
        var praise = Get<StreakPraise>("Praise(Clone)");
        praise.Show(2);
        Wait(0.5);
        praise.Show(streak);
        Assert.Equal(clip, praise.Object.Visible ? praise.Get<Puppet>()!.Clip : null);
        Wait(1);
        Assert.Equal(clip != null, praise.Object.Visible);
        Wait(0.3);
        Assert.False(praise.Object.Visible);
    }

    [Fact]
    public void SceneryCatchesUpWithTheChildAndCalmsDownAgain()
    {
        Open("gallery");
        var hills = Visit.App.Engine.Scenes.Make("Hills").Add<Hills>(piece => (piece.endV3, piece.normalSpeed) = (new(-2, 0), 1));
        Wait(0.2);
        hills.Child = 3;
        Wait(0.2);
        Assert.Equal(2.5f, hills.changeSpeed, 0.16f);
        Wait(2);
        Assert.Equal(4, hills.changeSpeed);
        Assert.InRange(hills.Object.At.X, -2, 0);
        hills.Child = 0;
        Wait(0.2);
        Assert.Equal(2, hills.changeSpeed, 0.21f);
        Wait(0.2);
        Assert.Equal(1, hills.changeSpeed);
    }

    [Fact]
    public void AFollowerLagsButNeverSwingsPast()
    {
        Open("gallery");
        var (scenes, way) = (Visit.App.Engine.Scenes, new List<float>());
        var camera = scenes.Make("Camera").Add<Follower>();
        (camera.Target, camera.Offset, camera.SmoothTime) = (scenes.Make("Racer"), new(10, 0), 0.36f);
        Visit.Hand.AfterFrame = () => way.Add(camera.Object.At.X);
        Wait(2);
        Assert.Equal(way.Order(), way);
        Assert.InRange(way[21], 5.5f, 6.5f);
        Assert.InRange(way[^1], 9.99f, 10);
    }

    private sealed class OtherGame : Component, IQuestionColours
    {
        public SKColor NowUnUsedQuestionColor => SKColors.Blue;
        public SKColor NowUsedQuestionColor => SKColors.Green;
    }

    private sealed class Hills : ScrollingPiece
    {
        public float? Child { get; set; }

        protected override float? ChildSpeed => Child;
    }
}
