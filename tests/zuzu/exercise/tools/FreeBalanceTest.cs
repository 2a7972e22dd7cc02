using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class FreeBalanceTest : BalanceTest
{
    protected override string Path => "NimboBalance_1Temp";

    [Theory]
    [InlineData("R2 R4", "2+4", null)]
    [InlineData("L3 R1 R2", "3=1+2", null)]
    [InlineData("L9 L5 L3 R1", "9+5+3>1", null)]
    [InlineData("L2 R1 R2 R3", "2<1+2+3", null)]
    [InlineData("L1 L2 L3 L4", "3+2+1", "Image_right")]
    [InlineData("R1 R2 R3 R4", "1+2+3", "Image_left")]
    [InlineData("L1 L2 L3 R2 R4", "3+2+1>2", "Image_left")]
    [InlineData("L1 L2 R1 R2 L4", "2+1=1+2", "Image_right")]
    public void TheRowFollowsTheWeightsAndRefusesWhatItHasNoRoomFor(string pegs, string row, string? warning)
    {
        Begin();
        var flashed = new HashSet<string>();
        var warnings = Find($"{Beam}/WrongTips").All<Picture>();
        Visit.Hand.AfterFrame = () => flashed.UnionWith(warnings.Where(static sign => sign.Opacity > 0).Select(static sign => sign.Object.Name));
        HangAll(pegs);
        Listen();
        Assert.Equal((row, warning), (Row, flashed.SingleOrDefault()));
    }

    [Fact]
    public void AWeightInTheAirGoesHomeWhenTheWindowLosesFocus()
    {
        Begin();
        var (weight, input) = (Find(Path).FindDeep("Weight1")!, Visit.App.Engine.Input);
        var home = weight.ScreenAt;
        input.Down(1, home);
        Wait(0.1);
        input.Move(1, Find(Peg("L4")).ScreenAt);
        Wait(0.1);
        input.LetGo();
        Wait(0.5);
        Assert.Equal(("", home), (Row, weight.ScreenAt));
    }

    [Theory]
    [InlineData("L6 L3 R1 R3 R5", "right 6,3 1,3,5")]
    [InlineData("L6 L4 R1 R3 R5", "wrong after")]
    [InlineData("L6 R6", "")]
    public void ABeamThatJudgesWaitsForEveryWeight(string pegs, string heard)
    {
        Begin();
        var (beam, told) = (Get<BalanceManager>($"{Path}/DragPanel"), new List<string>());
        beam.isNeedSubmit = false;
        beam.CallBack_Complete.Add(pans => told.Add($"right {string.Join(',', pans.Left)} {string.Join(',', pans.Right)}"));
        beam.CallBack_Wrong.Add(_ => told.Add("wrong"));
        beam.CallBack_AfterWrong.Add(() => told.Add("after"));
        foreach (var (weight, peg) in pegs.Split(' ').Index())
        {
            Hang(weight, peg);
            Wait(0.5);
        }
        Assert.Equal(heard, string.Join(' ', told));
    }

    private void Begin()
    {
        Open("gallery/exercises/NimboBalance_1Temp");
        Wait(41);
        Assert.True(Tool.IsMasked);
        Listen();
    }
}
